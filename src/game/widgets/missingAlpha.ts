/** How visible a text is about what the player does not have: grey would look like the dark brown of the others. */
export const missingAlpha = 0.6;
