import { useLayoutEffect, useRef } from "react";

/**
 * For the words of a failure: names what it is about, once the person has left that or it `isSeen` no longer. Beside something
 * else it would be told of that.
 */
export function useNamingOnceLeft(name: string, isSeen = true): (text: string) => string {
  const isLeft = useRef(false);
  useLayoutEffect(() => {
    isLeft.current = false;
    return () => {
      isLeft.current = true;
    };
  }, []);
  return (text) => (name !== "" && (isLeft.current || !isSeen) ? `${name} · ${text}` : text);
}
