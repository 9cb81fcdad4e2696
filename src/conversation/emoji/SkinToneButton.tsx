/*
 * Shows the current skin tone as a hand on a button, and opens a menu to pick another. The tone
 * itself is kept by the caller: choosing an item only reports its number, and the button changes
 * once the new tone comes back in.
 */
import "./SkinToneButton.css";
import { useTranslate } from "../../language/useTranslate";
import { Menu } from "../../ui/Menu";
import { MenuItem } from "../../ui/MenuItem";
import { useMenuButton } from "../../ui/useMenuButton";

/**
 * The position in this list is the tone number, so the order must stay: tone 0 is the plain hand,
 * and tone 3 is "✋🏽".
 */
const tones = [
  { hand: "✋", name: "기본" },
  { hand: "✋🏻", name: "하얀 피부" },
  { hand: "✋🏼", name: "연한 갈색 피부" },
  { hand: "✋🏽", name: "갈색 피부" },
  { hand: "✋🏾", name: "진한 갈색 피부" },
  { hand: "✋🏿", name: "검은색 피부" },
] as const;

interface SkinToneButtonProps {
  /**
   * A number outside the list leaves the button without a hand and no item checked.
   */
  tone: number;
  onChange: (tone: number) => void;
}

/** The skin tone of all emoji that have one. */
export function SkinToneButton({ tone, onChange }: SkinToneButtonProps) {
  const t = useTranslate();
  const { isOpen, buttonProps, menuProps } = useMenuButton();
  const label = t("피부색");
  return (
    <>
      <button
        {...buttonProps}
        type="button"
        className="button button-quiet button-icon skin-tone-button"
        aria-label={label}
        title={label}
      >
        {tones[tone]?.hand}
      </button>
      {isOpen && (
        <Menu {...menuProps} label={label}>
          {tones.map(({ hand, name }, index) => (
            <MenuItem
              key={hand}
              label={`${hand} ${t(name)}`}
              checked={index === tone}
              onChoose={() => onChange(index)}
            />
          ))}
        </Menu>
      )}
    </>
  );
}
