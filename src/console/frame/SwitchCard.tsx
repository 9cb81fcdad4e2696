import "./ConsoleCard.css";
import { useTranslate } from "../../language/useTranslate";
import { SwitchRow } from "../../ui/SwitchRow";

interface SwitchCardProps {
  title: string;
  description: string;
  checked: boolean;
  onChange: (checked: boolean) => void;
}

/** A card that is one switch, with its state in words. */
export function SwitchCard(setting: SwitchCardProps) {
  const t = useTranslate();
  return (
    <section className="console-card console-card-switch">
      <SwitchRow {...setting} state={t(setting.checked ? "활성화" : "비활성화")} />
    </section>
  );
}
