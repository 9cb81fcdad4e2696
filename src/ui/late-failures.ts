type Listener = (text: string) => void;

let listener: Listener | undefined;

/** Hears of what failed after its screen had gone; returns the end. */
export function onLateFailure(hear: Listener): () => void {
  listener = hear;
  return () => {
    if (listener === hear) listener = undefined;
  };
}

/** Tells a person who has gone on that what they asked for was not done. */
export function tellLateFailure(text: string): void {
  if (text !== "") listener?.(text);
}
