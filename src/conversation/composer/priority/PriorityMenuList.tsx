/*
 * Lists the priorities as menu items, with the composer's present one checked. A choice goes into
 * the composer's content, from which this list and the button that opens it both read.
 */
import { useTranslate } from "../../../language/useTranslate";
import { Menu } from "../../../ui/Menu";
import { MenuHeading } from "../../../ui/MenuHeading";
import { MenuItem } from "../../../ui/MenuItem";
import type { MenuButtonLink } from "../../../ui/useMenuButton";
import { useComposer, useComposerState } from "../composer";
import { messagePriorityOptions } from "./priorities";

export function PriorityMenuList(link: MenuButtonLink) {
  const t = useTranslate();
  const composer = useComposer();
  const priority = useComposerState((state) => state.content.priority);
  const label = t("메시지 우선순위");
  return (
    <Menu {...link} align="start" label={label}>
      <MenuHeading>{label}</MenuHeading>
      {messagePriorityOptions.map(({ value, icon, label, description }) => (
        <MenuItem
          key={value}
          icon={icon}
          label={t(label)}
          detail={t(description)}
          checked={value === priority}
          onChoose={() => {
            composer.change({ priority: value });
            // endOnceSaved takes an edit for failed only while editError is set; once it is
            // cleared, that watch stops without ending the edit.
            composer.patch({ editError: undefined });
            // Writing can go on at once, if the composer has a box.
            composer.box?.focus();
          }}
        />
      ))}
    </Menu>
  );
}
