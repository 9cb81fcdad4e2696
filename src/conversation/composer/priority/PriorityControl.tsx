import "./PriorityControl.css";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { Icon } from "../../../ui/Icon";
import { Menu } from "../../../ui/Menu";
import { MenuHeading } from "../../../ui/MenuHeading";
import { MenuItem } from "../../../ui/MenuItem";
import { useMenuButton } from "../../../ui/useMenuButton";
import { useComposer, useComposerState } from "../composer";
import { messagePriorityOptions } from "./priorities";

/** Chooses how much a message presses. A raised priority shows its name, so that nobody sends it unawares. */
export function PriorityControl() {
  const t = useTranslate();
  const composer = useComposer();
  const busy = useComposerState((state) => state.busy);
  const priority = useComposerState((state) => state.content.priority);
  const { isOpen, buttonProps, menuProps } = useMenuButton();
  const label = t("메시지 우선순위");
  const current = messagePriorityOptions.find(({ value }) => value === priority);
  const currentName = current && t(current.label);
  return (
    <>
      <Button
        {...buttonProps}
        small
        kind="quiet"
        className={`priority-control priority-control-${priority}`}
        aria-label={`${label} · ${currentName}`}
        title={label}
        disabled={busy}
      >
        <Icon name="alert-circle" />
        {priority !== "standard" && <span className="priority-control-name">{currentName}</span>}
      </Button>
      {isOpen && (
        <Menu {...menuProps} align="start" label={label}>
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
                composer.patch({ editError: undefined });
                composer.box?.focus();
              }}
            />
          ))}
        </Menu>
      )}
    </>
  );
}
