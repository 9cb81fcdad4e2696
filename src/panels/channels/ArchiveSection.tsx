/*
 * Shows the part of a channel's management that archives the channel or restores it, depending on
 * `archivedAt`. It sends nothing itself: the request goes to `onChange` under the key `archive`,
 * and the button is disabled while `isBusy` reports that same key.
 */
import { setChannelArchived } from "../../api/conversations";
import type { Channel, ChannelManagement } from "../../contracts/conversations";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { ManagementSection } from "./ManagementSection";

interface ArchiveSectionProps {
  channel: Channel;
  isBusy: (what: string) => boolean;
  /**
   * Takes the request as a function, so whoever supplies `onChange` decides when it is sent.
   */
  onChange: (what: string, request: () => Promise<ChannelManagement>) => void;
}

/** Puts a channel away with everything that was said in it, or brings it back. */
export function ArchiveSection({ channel, isBusy, onChange }: ArchiveSectionProps) {
  const t = useTranslate();
  const isArchived = channel.archivedAt !== null;
  const title = t(isArchived ? "채널 복원" : "채널 보관");
  const toggle = () => {
    // Restoring goes ahead without a question; archiving asks first, and a declined question
    // leaves the channel untouched.
    if (isArchived || confirm(t("채널을 보관하면 메시지를 새로 보낼 수 없습니다. 계속할까요?"))) {
      onChange("archive", () => setChannelArchived(channel.id, !isArchived));
    }
  };
  return (
    <ManagementSection
      title={title}
      description={t(
        isArchived
          ? "채널을 다시 목록에 표시하고 메시지 작성을 허용합니다."
          : "기존 기록은 보존하고 채널을 읽기 전용으로 전환합니다.",
      )}
      action={
        <Button kind={isArchived ? "plain" : "danger"} disabled={isBusy("archive")} onClick={toggle}>
          {title}
        </Button>
      }
    />
  );
}
