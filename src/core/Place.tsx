import { Suspense } from "react";
import { useCore } from "./context";
import type { Places } from "./feature";

/** What the features show at a place, in the order of their list. */
export function Place({ name }: { name: keyof Places }) {
  return useCore().features.map(({ places }, index) => {
    const Part = places?.[name];
    // biome-ignore lint/suspicious/noArrayIndexKey: the list of features never changes
    return Part && <Suspense key={index}>{<Part />}</Suspense>;
  });
}
