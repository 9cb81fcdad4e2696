import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";

interface SwitchAndRemoveProps {
  isOn: boolean;
  disabled: boolean;
  onToggle: () => void;
  onRemove: () => void;
}

/** The buttons with which every integration ends. */
export function SwitchAndRemove({ isOn, disabled, onToggle, onRemove }: SwitchAndRemoveProps) {
  const t = useTranslate();
  return (
    <>
      <Button
        small
        data-subject={String(isOn)}
        kind={isOn ? "danger" : "plain"}
        disabled={disabled}
        onClick={onToggle}
      >
        {t(isOn ? "사용 중지" : "다시 사용")}
      </Button>
      <Button small kind="danger" disabled={disabled} onClick={onRemove}>
        {t("삭제")}
      </Button>
    </>
  );
}
