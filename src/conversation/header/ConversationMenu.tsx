import { Fragment } from "react";
import type { IconName } from "../../ui/Icon";
import { MenuDivider } from "../../ui/MenuDivider";
import { MenuItem } from "../../ui/MenuItem";
import { MenuList } from "../../ui/MenuList";

export interface ConversationMenuEntry {
  icon: IconName;
  filled?: boolean;
  label: string;
  danger?: boolean;
  /** Without it the entry is left out. */
  run: (() => void) | undefined;
}

interface ConversationMenuProps {
  label: string;
  /** Groups stand apart; an empty one leaves no trace. */
  groups: readonly (readonly ConversationMenuEntry[])[];
  onClose: () => void;
}

/** What can be done with a conversation; a chosen entry acts and then closes the menu. */
export function ConversationMenu({ label, groups, onClose }: ConversationMenuProps) {
  const shown = groups
    .map((entries) => entries.filter(({ run }) => run !== undefined))
    .filter((entries) => entries.length > 0);
  return (
    <MenuList label={label}>
      {shown.map((entries, index) => (
        <Fragment key={entries[0]?.label}>
          {index > 0 && <MenuDivider />}
          {entries.map(({ run, ...entry }) => (
            <MenuItem
              key={entry.label}
              {...entry}
              onChoose={() => {
                run?.();
                onClose();
              }}
            />
          ))}
        </Fragment>
      ))}
    </MenuList>
  );
}
