/*
 * Holds the drawings of the call screens in one table of SVG paths and gives them out through two
 * components. One picks its drawing by the mode of a call, the other by the name of a control,
 * which it can also mark as off through a class.
 */
import type { CallMode } from "../contracts/calls";
import type { Glyph } from "../ui/glyphs";
import { IconDrawing } from "../ui/Icon";

const handset =
  "M21 16.4v2.7a1.9 1.9 0 0 1-2 1.9C10.6 20.5 3.5 13.4 3 5a1.9 1.9 0 0 1 1.9-2h2.7a1.9 1.9 0 0 1 1.9 1.6c.1.9.3 1.7.6 2.5a1.9 1.9 0 0 1-.4 2L8.5 10.3a15 15 0 0 0 5.2 5.2l1.2-1.2a1.9 1.9 0 0 1 2-.4c.8.3 1.6.5 2.5.6a1.9 1.9 0 0 1 1.6 1.9z";
const camera =
  "M4 6h10a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V8a2 2 0 0 1 2-2zM16 10.5l6-3.5v10l-6-3.5";

/**
 * The keys serve as types, too: "satisfies" checks each entry against Glyph but keeps the exact
 * names. Annotated as a Record with string keys instead, the table would let CallControlIcon take
 * any name.
 */
const glyphs = {
  audio: { path: handset },
  video: { path: camera },
  mic: { path: "M12 3a3 3 0 0 1 3 3v5a3 3 0 0 1-6 0V6a3 3 0 0 1 3-3zM5.5 11a6.5 6.5 0 0 0 13 0M12 17.5V21" },
  // The handset as it lies on the hook
  end: {
    path: "M3 14.5v-2c0-1 .5-1.8 1.4-2.2a18.5 18.5 0 0 1 15.2 0c.9.4 1.4 1.2 1.4 2.2v2c0 .8-.7 1.4-1.5 1.2l-2.7-.6c-.6-.1-1-.6-1.1-1.2l-.2-1.7a12 12 0 0 0-7 0l-.2 1.7c-.1.6-.5 1.1-1.1 1.2l-2.7.6c-.8.2-1.5-.4-1.5-1.2z",
  },
  open: { path: "M14 4h6v6M20 4l-9 9M10 5H6a2 2 0 0 0-2 2v11a2 2 0 0 0 2 2h11a2 2 0 0 0 2-2v-4" },
  restore: {
    path: "M11 13h-6M11 13v6M11 13l-8 8M14 4h4a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2h-3M4 10V6a2 2 0 0 1 2-2h3",
  },
  reset: { path: "M4 4v5h5M4.6 9A8 8 0 1 1 4 13" },
} satisfies Record<string, Glyph>;

/**
 * The lookup type-checks only while each CallMode has a key of the same name in the table, so a
 * new mode needs its drawing there first.
 */
export function CallIcon({ mode, size = 18 }: { mode: CallMode; size?: number }) {
  return <IconDrawing glyph={glyphs[mode]} size={size} />;
}

interface CallControlIconProps {
  /**
   * A drawing added to the table can be used here at once.
   */
  name: Exclude<keyof typeof glyphs, "audio">;
  /** Strikes the drawing through. */
  off?: boolean;
  size?: number;
}

export function CallControlIcon({ name, off = false, size = 22 }: CallControlIconProps) {
  return (
    <span className={off ? "call-control-icon off" : "call-control-icon"}>
      <IconDrawing glyph={glyphs[name]} size={size} />
    </span>
  );
}
