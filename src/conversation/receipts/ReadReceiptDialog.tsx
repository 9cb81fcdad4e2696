import type { MessageReadReceipt } from "../../contracts/reading";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { mediumDateTimeFormat } from "../../lib/format";
import { Dialog } from "../../ui/Dialog";
import { EmptyState } from "../../ui/EmptyState";
import { LoadState } from "../../ui/LoadState";
import { PersonRow } from "../../ui/PersonRow";

interface ReadReceiptDialogProps {
  detail: MessageReadReceipt | null;
  loading: boolean;
  error: string | null;
  onClose: () => void;
}

/** Who has read a message, and when. */
export function ReadReceiptDialog({ detail, loading, error, onClose }: ReadReceiptDialogProps) {
  const t = useTranslate();
  const language = useLanguage();
  const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
  const time = mediumDateTimeFormat(language, timeZone);
  return (
    <Dialog
      escape="own"
      size="small"
      title={t("읽음 정보")}
      description={t(
        detail?.exact
          ? "상대방이 이 메시지를 처음 확인한 시각입니다."
          : "기존 기록 또는 최근 읽음 위치를 기준으로 표시합니다.",
      )}
      onClose={onClose}
    >
      <LoadState
        data={loading ? undefined : detail?.readers}
        error={error ?? undefined}
        loading={t("읽음 정보를 불러오는 중…")}
        shape="people"
        empty={<EmptyState icon="double-check" title={t("아직 이 메시지를 확인한 사람이 없습니다.")} />}
      >
        {(readers) =>
          readers.map(({ userId, displayName, readAt }) => (
            <PersonRow
              key={userId}
              person={{ id: userId, displayName }}
              detail={time.format(Date.parse(readAt))}
            />
          ))
        }
      </LoadState>
    </Dialog>
  );
}
