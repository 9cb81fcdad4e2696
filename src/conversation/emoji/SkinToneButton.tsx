import "./SkinToneButton.css";
import { useRef, useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Menu } from "../../ui/Menu";
import { MenuItem } from "../../ui/MenuItem";

const tones = [
  { hand: "✋", name: "기본" },
  { hand: "✋🏻", name: "하얀 피부" },
  { hand: "✋🏼", name: "연한 갈색 피부" },
  { hand: "✋🏽", name: "갈색 피부" },
  { hand: "✋🏾", name: "진한 갈색 피부" },
  { hand: "✋🏿", name: "검은색 피부" },
] as const;

interface SkinToneButtonProps {
  tone: number;
  onChange: (tone: number) => void;
}

/** The skin tone of all emoji that have one. */
export function SkinToneButton({ tone, onChange }: SkinToneButtonProps) {
  const t = useTranslate();
  const button = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  const label = t("피부색");
  return (
    <>
      <button
        ref={button}
        type="button"
        className="button button-quiet button-icon skin-tone-button"
        aria-label={label}
        title={label}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        {tones[tone]?.hand}
      </button>
      {isOpen && (
        <Menu anchor={button} label={label} onClose={() => setOpen(false)}>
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
