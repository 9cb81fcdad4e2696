/*
 * Asks for the read receipts of one message, under its id as the key, and puts a failure into
 * words in the reader's language.
 */
import { getMessageReadReceipts } from "../../api/reading";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { useAnswer } from "../../ui/useAnswer";
import { ReadReceiptDialog } from "./ReadReceiptDialog";

export function ReadReceipts({ channelId, messageId }: { channelId: string; messageId: string }) {
  const t = useTranslate();
  const { answer, isPending, failure } = useAnswer(messageId, () =>
    getMessageReadReceipts(channelId, messageId),
  );
  // Stays undefined as long as nothing has failed, so that `reason ?? null` gives null.
  const reason = failure && describeRefusal(failure.error, t("읽음 정보를 불러오지 못했습니다."));
  return (
    <ReadReceiptDialog
      detail={answer ?? null}
      loading={isPending}
      error={reason ?? null}
      onClose={useDialogClose()}
    />
  );
}
