import type { Plugin } from "vite";

/** The faces from this one on hold the characters of nearly every text; the rest are for names and quotations. */
const firstCommonFace = 81;

/** Splits the stylesheet of the interface's font, whose ninety faces weigh as much as a tenth of the client. */
export function fontParts(): Plugin {
  return {
    name: "font-parts",
    enforce: "pre",
    transform: {
      filter: { id: /pretendardvariable-dynamic-subset\.css\?(?:common|rare)$/ },
      handler(css, id) {
        const wantsCommon = id.endsWith("?common");
        return css.replace(/@font-face\s*\{[^}]*\}/g, (face) => {
          const number = Number(/subset\.(\d+)\.woff2/.exec(face)?.[1]);
          return number >= firstCommonFace === wantsCommon ? face : "";
        });
      },
    },
  };
}
