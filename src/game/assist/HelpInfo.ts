/** An invitation as a chat line tells of it. Numbers that the line lacks are not numbers. */
export interface HelpInfo {
  /** Who asks for help. */
  role_id: number;
  help_type: number;
  param1: number;
  param2: number;
}
