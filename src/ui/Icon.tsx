import { type Glyph, glyphs } from "./glyphs";

export type IconName = keyof typeof glyphs;

interface DrawingProps {
  /** Width and height in pixels. */
  size?: number;
  className?: string;
  /** Fills the shapes with the text's colour as well. */
  filled?: boolean;
}

const table: Readonly<Record<string, Glyph | undefined>> = glyphs;

/** One of the client's line icons in the colour of the text around it. The control that holds it carries the label. */
export function Icon({ name, ...drawing }: DrawingProps & { name: IconName }) {
  // Names also arrive as data, and "constructor" is no glyph.
  return <IconDrawing {...drawing} glyph={Object.hasOwn(table, name) ? table[name] : undefined} />;
}

/** Draws an outline that only one screen needs, in the manner of `Icon`. */
export function IconDrawing({
  glyph,
  size = 18,
  className,
  filled = false,
}: DrawingProps & { glyph: Glyph | undefined }) {
  return (
    <svg
      className={className ? `icon ${className}` : "icon"}
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill={filled ? "currentColor" : "none"}
      stroke="currentColor"
      strokeWidth={1.8}
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden="true"
      focusable="false"
    >
      {glyph?.path && <path d={glyph.path} />}
      {glyph?.dots?.map(([x, y, radius]) => (
        <circle key={`${x} ${y}`} cx={x} cy={y} r={radius} fill="currentColor" stroke="none" />
      ))}
    </svg>
  );
}
