/*
 * Lists the keyboard shortcut entry, whatever stands in the helpMenu place, and one link for each
 * result of buildHelpLinks. The links are worked out from the site's branding and the current
 * location on each render. Their untranslated label serves as the React key, so no two links may
 * share one.
 */
import { useCore, useSlice } from "../../core/context";
import { Place } from "../../core/Place";
import { useTranslate } from "../../language/useTranslate";
import type { Glyph } from "../../ui/glyphs";
import { IconDrawing } from "../../ui/Icon";
import { MenuItem } from "../../ui/MenuItem";
import { openKeyboardShortcuts } from "../keyboard-shortcuts/feature";
import { buildHelpLinks } from "./help-links";

/**
 * Each of the four x values yields two dots, one at height 8 and one at 12: 6 gives [6, 8, 0.9]
 * and [6, 12, 0.9], eight dots in all.
 */
const keyboard: Glyph = {
  path: "M4 4h16a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2zM7 16h10",
  dots: [6, 10, 14, 18].flatMap((x) => [
    [x, 8, 0.9],
    [x, 12, 0.9],
  ]),
};

/** The shortcuts and the help links, in whichever menu they stand. */
export function HelpEntries() {
  const t = useTranslate();
  const core = useCore();
  const branding = useSlice(({ site }) => site.branding);
  return (
    <>
      <MenuItem
        mark={<IconDrawing glyph={keyboard} size={16} />}
        label={t("키보드 단축키")}
        shortcut="Ctrl /"
        onChoose={() => openKeyboardShortcuts(core)}
      />
      <Place name="helpMenu" />
      {buildHelpLinks(branding, location).map(({ href, label, icon }) => (
        <MenuItem key={label} icon={icon} label={t(label)} href={href} />
      ))}
    </>
  );
}
