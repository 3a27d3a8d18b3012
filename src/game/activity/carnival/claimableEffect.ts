/** The glow around a reward that can be taken. */
export const claimableEffect = 4164011;
