/** Where nobody types: what people wait for opens, and no letters are kept for it. */
export class TypingAhead {
  bring = async (open: () => void) => open();
  take = () => "";
  giveBack = () => {};
  giveUp = () => {};
}

export const typeFurtherAhead = () => false;
