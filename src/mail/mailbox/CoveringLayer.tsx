import { useKeyLayer } from "../../ui/useKeyLayer";

/** Stands in what covers the mails on phones: Back and Escape take it away before anything else. */
export function CoveringLayer({ onLeave }: { onLeave: () => void }) {
  useKeyLayer(onLeave);
  return null;
}
