/*
 * Fetches the receipts of one message when the dialog is shown and lists each named reader with
 * the time of reading. `useAnswer` holds the answer, the failure and the way to ask again, and
 * `LoadState` chooses from them between the list, the loading text, the error and the empty text.
 */
import { getMessageReadReceipts } from "../../api/reading";
import { usePreferences } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { mediumDateTimeFormat } from "../../lib/format";
import { Dialog } from "../../ui/Dialog";
import { EmptyState } from "../../ui/EmptyState";
import { LoadState } from "../../ui/LoadState";
import { PersonRow } from "../../ui/PersonRow";
import { useAnswer } from "../../ui/useAnswer";

/** Who has read a message, and when. */
export function ReadReceiptDialog({ channelId, messageId }: { channelId: string; messageId: string }) {
  const t = useTranslate();
  const language = useLanguage();
  const { answer, failure, reload } = useAnswer(messageId, () =>
    getMessageReadReceipts(channelId, messageId),
  );
  // Times follow the time zone from the person's preferences, which need not be that of the
  // device.
  const time = mediumDateTimeFormat(language, usePreferences().timeZone);
  // The server names only the first ones.
  const others = answer ? answer.count - answer.readers.length : 0;
  // Until an answer is there, `answer?.exact` is undefined and the more cautious description
  // stands; the sentence about the first time of reading needs `exact` to be set. Below the list,
  // a count of 12 with 10 named readers adds "2 more", and equal numbers add nothing.
  return (
    <Dialog
      size="small"
      title={t("읽음 정보")}
      description={t(
        answer?.exact
          ? "상대방이 이 메시지를 처음 확인한 시각입니다."
          : "기존 기록 또는 최근 읽음 위치를 기준으로 표시합니다.",
      )}
      onClose={useDialogClose()}
    >
      <LoadState
        data={answer?.readers}
        error={failure && describeRefusal(failure.error, t("읽음 정보를 불러오지 못했습니다."))}
        onRetry={reload}
        loading={t("읽음 정보를 불러오는 중…")}
        shape="people"
        empty={<EmptyState icon="double-check" title={t("아직 이 메시지를 확인한 사람이 없습니다.")} />}
      >
        {(readers) => (
          <>
            {readers.map(({ userId, displayName, readAt }) => (
              <PersonRow
                key={userId}
                person={{ id: userId, displayName }}
                detail={time.format(Date.parse(readAt))}
              />
            ))}
            {others > 0 && <p>{t(`외 ${others}명`, `${others} more`)}</p>}
          </>
        )}
      </LoadState>
    </Dialog>
  );
}
