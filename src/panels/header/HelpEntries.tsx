import { translate } from "../../language/translate";
import { MenuItem } from "../../ui/MenuItem";
import { buildHelpLinks } from "./help-links";
import type { GlobalHeaderProps } from "./props";

/** The shortcuts and the help links, in whichever menu they stand. */
export function HelpEntries({
  branding,
  hasUserGuide,
  language,
  onOpenKeyboardShortcuts,
}: Pick<GlobalHeaderProps, "branding" | "hasUserGuide" | "language" | "onOpenKeyboardShortcuts">) {
  return (
    <>
      <MenuItem
        label={translate(language, "키보드 단축키")}
        shortcut="Ctrl /"
        onChoose={onOpenKeyboardShortcuts}
      />
      {buildHelpLinks(branding, location, hasUserGuide).map(({ href, label, icon }) => (
        <MenuItem key={label} icon={icon} label={translate(language, label)} href={href} />
      ))}
    </>
  );
}
