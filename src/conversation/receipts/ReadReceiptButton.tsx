/*
 * Turns one receipt into a small icon button whose label names the readers, and which opens the
 * dialog with the full list on a click. The label serves as both tooltip and accessible name,
 * since the icon has no text.
 */
import "./ReadReceiptButton.css";
import type { ReadReceipt } from "../../contracts/reading";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { openReadReceipts } from "./open-receipts";

interface ReadReceiptButtonProps {
  channelId: string;
  receipt: ReadReceipt;
}

/** Says at the person's last message that it has been read, and by whom. */
export function ReadReceiptButton({ channelId, receipt }: ReadReceiptButtonProps) {
  const t = useTranslate();
  const core = useCore();
  const { messageId, count, readers } = receipt;
  // The count may be higher than the number of names: a count of 5 with 3 readers ends the label
  // in "2 more".
  const others = count - readers.length;
  const names = readers.map(({ displayName }) => displayName);
  if (others > 0) names.push(t(`외 ${others}명`, `${others} more`));
  const label = `${t("읽음")} · ${names.join(", ")}`;
  return (
    <button
      type="button"
      className="read-receipt-button"
      aria-label={label}
      title={label}
      onClick={() => openReadReceipts(core, { id: messageId, channelId })}
    >
      <Icon name="double-check" size={15} />
    </button>
  );
}
