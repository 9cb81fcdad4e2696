import { createContext, useContext, useLayoutEffect, useRef } from "react";

/** What the page is called, or the entry that it shows beside its list. */
export const PartName = createContext("");

/** Names the part in what is said of it once the person has left it: beside the next one it would be told of that. */
export function useNamingOnceLeft(): (text: string) => string {
  const name = useContext(PartName);
  const isLeft = useRef(false);
  useLayoutEffect(() => {
    isLeft.current = false;
    return () => {
      isLeft.current = true;
    };
  }, []);
  return (text) => (isLeft.current && name !== "" ? `${name} · ${text}` : text);
}
