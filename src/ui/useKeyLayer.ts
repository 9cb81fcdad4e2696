import { useEffect, useEffectEvent } from "react";
import { addKeyLayer } from "./key-layers";

/**
 * Makes the component the topmost layer while it shows. With `onEscape` it consumes the Escape key; without, the
 * workspace closes it in the order of its layers.
 */
export function useKeyLayer(onEscape: (() => void) | undefined, sealed = false): void {
  const handleEscape = useEffectEvent(() => onEscape?.());
  const handles = onEscape !== undefined;
  useEffect(
    () => addKeyLayer({ onEscape: handles ? () => handleEscape() : undefined, sealed }),
    [handles, sealed],
  );
}
