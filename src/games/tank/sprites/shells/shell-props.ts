/** How a shell is drawn. It flies along the x axis, to the right. */
export interface ShellProps {
  /** From the secondary weapon. */
  isSpecial: boolean;
  /** The colour of its outlines, halos, rings and drops. */
  colour: string;
  /** In degrees. */
  spin: number;
  /** How far its flame reaches at this moment, about 1. */
  pulse: number;
  /** Its number among the shells of the shot. */
  index: number;
}
