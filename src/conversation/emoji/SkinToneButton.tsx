import "./SkinToneButton.css";
import { useRef, useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Menu } from "../../ui/Menu";
import { MenuItem } from "../../ui/MenuItem";

const tones = [
  { hand: "✋", korean: "기본", english: "Default" },
  { hand: "✋🏻", korean: "하얀 피부", english: "Light" },
  { hand: "✋🏼", korean: "연한 갈색 피부", english: "Medium-light" },
  { hand: "✋🏽", korean: "갈색 피부", english: "Medium" },
  { hand: "✋🏾", korean: "진한 갈색 피부", english: "Medium-dark" },
  { hand: "✋🏿", korean: "검은색 피부", english: "Dark" },
];

interface SkinToneButtonProps {
  tone: number;
  onChange: (tone: number) => void;
}

/** The skin tone of all emoji that have one. */
export function SkinToneButton({ tone, onChange }: SkinToneButtonProps) {
  const t = useTranslate();
  const button = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  const label = t("피부색", "Skin tone");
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
          {tones.map(({ hand, korean, english }, index) => (
            <MenuItem
              key={hand}
              label={`${hand} ${t(korean, english)}`}
              checked={index === tone}
              onChoose={() => onChange(index)}
            />
          ))}
        </Menu>
      )}
    </>
  );
}
