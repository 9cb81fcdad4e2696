import type { CallMode } from "../contracts/calls";
import type { Glyph } from "../ui/glyphs";
import { IconDrawing } from "../ui/Icon";

const glyphs: Record<CallMode, Glyph> = {
  audio: {
    path: "M21 16.4v2.7a1.9 1.9 0 0 1-2 1.9C10.6 20.5 3.5 13.4 3 5a1.9 1.9 0 0 1 1.9-2h2.7a1.9 1.9 0 0 1 1.9 1.6c.1.9.3 1.7.6 2.5a1.9 1.9 0 0 1-.4 2L8.5 10.300a15 15 0 0 0 5.200 5.200l1.200-1.200a1.900 1.900 0 0 1 2-.4c.8.3 1.600.5 2.500.6a1.900 1.900 0 0 1 1.600 1.900z",
  },
  video: {
    path: "M4 6h10a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V8a2 2 0 0 1 2-2zM16 10.500l6-3.500v10l-6-3.500",
  },
};

export function CallIcon({ mode, size = 18 }: { mode: CallMode; size?: number }) {
  return <IconDrawing glyph={glyphs[mode]} size={size} />;
}
