import "./ReadReceiptButton.css";
import type { ReadReceipt } from "../../contracts/reading";
import { type Language, translate } from "../../language/translate";
import { Icon } from "../../ui/Icon";

interface ReadReceiptButtonProps {
  receipt: ReadReceipt;
  language: Language;
  onOpen: () => void;
}

/** Says at the person's last message that it has been read, and by whom. */
export function ReadReceiptButton({ receipt, language, onOpen }: ReadReceiptButtonProps) {
  const { count, readers } = receipt;
  const others = count - readers.length;
  const names = readers.map(({ displayName }) => displayName);
  if (others > 0) names.push(`외 ${others}${translate(language, "명")}`);
  const label = `${translate(language, "읽음")} · ${names.join(", ")}`;
  return (
    <button type="button" className="read-receipt-button" aria-label={label} title={label} onClick={onOpen}>
      <Icon name="double-check" size={15} />
    </button>
  );
}
