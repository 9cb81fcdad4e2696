/**
 * What floats above the page, latest last. Escape belongs to the latest one only; without any, the workspace closes
 * what is open in its order.
 */
interface KeyLayer {
  readonly onEscape: () => void;
  /** The page behind cannot be reached, so its shortcuts must not hear the keys either. */
  readonly sealed?: boolean;
}

type KeyPress = Pick<
  KeyboardEvent,
  "key" | "isComposing" | "defaultPrevented" | "preventDefault" | "stopPropagation"
>;

const layers: KeyLayer[] = [];
const followers = new Set<() => void>();

/** Puts a layer on top; returns the way to take it away. */
export function addKeyLayer(layer: KeyLayer): () => void {
  layers.push(layer);
  for (const follow of followers) follow();
  return () => {
    layers.splice(layers.indexOf(layer), 1);
  };
}

/** Tells of every layer that opens; returns the way to stop. */
export function followLayers(follower: () => void): () => void {
  followers.add(follower);
  return () => {
    followers.delete(follower);
  };
}

/** Whether more than so many layers are open. */
export const hasLayers = (others: number) => layers.length > others;

/** Closes the latest layer as Escape does, where more than so many are open; tells whether there was one. */
export function closeLatestLayer(others = 0): boolean {
  if (!hasLayers(others)) return false;
  layers.at(-1)?.onEscape();
  return true;
}

export function handleLayerKey(event: KeyPress): void {
  const top = layers.at(-1);
  if (!top) return;
  if (layers.some((layer) => layer.sealed)) event.stopPropagation();
  if (event.key !== "Escape" || event.defaultPrevented) return;
  if (event.isComposing) {
    // The key ends the input method's composition and must not cost what was typed.
    event.stopPropagation();
  } else {
    event.preventDefault();
    event.stopPropagation();
    top.onEscape();
  }
}

// After the widgets inside the page, before the workspace's own listeners on the window.
if (typeof document !== "undefined") document.addEventListener("keydown", handleLayerKey);
