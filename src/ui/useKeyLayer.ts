import { useEffect, useEffectEvent } from "react";
import { addKeyLayer } from "./key-layers";

/** Makes the component the topmost layer while it shows: the Escape key is its own. */
export function useKeyLayer(onEscape: () => void, sealed = false): void {
  const handleEscape = useEffectEvent(onEscape);
  useEffect(() => addKeyLayer({ onEscape: () => handleEscape(), sealed }), [sealed]);
}
