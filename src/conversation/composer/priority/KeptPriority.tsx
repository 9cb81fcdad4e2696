import { useLayoutEffect } from "react";
import { useComposer } from "../composer";
import { keepPriority } from "./kept-priorities";

/** Draws nothing: it gives the composer around it the priority that was chosen there before. */
export function KeptPriority() {
  const composer = useComposer();
  useLayoutEffect(() => keepPriority(composer), [composer]);
  return null;
}
