import { tellLateFailure } from "./late-failures";
import { useGiven } from "./useAction";

/**
 * For the words of a failure: names what it is about, once the person has left that. Beside something else it would be told
 * of that. Where the screen stays though it `isSeen` no longer, they are told here: actions do so only once it has gone.
 */
export function useNamingOnceLeft(name: string, isSeen = true): (text: string) => string {
  const { given: screen } = useGiven({});
  return (text) => {
    const isLeft = !(isSeen && screen.current.isShown);
    const told = name !== "" && isLeft ? `${name} · ${text}` : text;
    if (!isSeen) tellLateFailure(told);
    return told;
  };
}
