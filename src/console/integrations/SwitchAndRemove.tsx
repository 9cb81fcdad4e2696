/*
 * Draws the two closing buttons of an integration card, one to switch it off or on again and one
 * to delete it; both are disabled together, and confirming or carrying out the action is left to
 * the callbacks.
 */
import { useTranslate } from "../../language/useTranslate";
import { CardButton } from "./CardButton";

interface SwitchAndRemoveProps {
  of: string;
  isOn: boolean;
  disabled: boolean;
  onToggle: () => void;
  onRemove: () => void;
}

/** The buttons with which every integration ends. */
export function SwitchAndRemove({ of, isOn, disabled, onToggle, onRemove }: SwitchAndRemoveProps) {
  const t = useTranslate();
  return (
    <>
      <CardButton
        of={of}
        data-subject={String(isOn)}
        kind={isOn ? "danger" : "plain"}
        disabled={disabled}
        onClick={onToggle}
      >
        {t(isOn ? "사용 중지" : "다시 사용")}
      </CardButton>
      <CardButton of={of} kind="danger" disabled={disabled} onClick={onRemove}>
        {t("삭제")}
      </CardButton>
    </>
  );
}
