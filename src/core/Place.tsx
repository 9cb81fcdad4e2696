import { Suspense } from "react";
import { useStore } from "zustand";
import { Apart } from "./Apart";
import { useCore } from "./context";
import type { Places } from "./feature";

/** What the features show at a place, in the order of their list. */
export function Place({ name }: { name: keyof Places }) {
  return useStore(useCore().parts.store).map(({ places }, index) => {
    const Part = places?.[name];
    if (!Part) return null;
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: a part that comes later takes the place of an empty one
      <Apart key={index} isSmall>
        <Suspense>
          <Part />
        </Suspense>
      </Apart>
    );
  });
}
