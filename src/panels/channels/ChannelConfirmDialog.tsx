/*
 * Asks one of four questions about a channel and, on confirmation, flips either its archived state
 * or its visibility. The caller names just the kind of change; the direction shown is read from
 * the channel on each render by findQuestion. The toggle functions get the channel itself and no
 * direction.
 */
import type { Channel } from "../../contracts/conversations";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { ConfirmDialog } from "../../ui/ConfirmDialog";
import { toggleChannelArchived, toggleChannelVisibility } from "./channels";

export type ChannelConfirmAction = "archive" | "visibility";

/**
 * The keys name the direction of a change, and "archive" is also the key that turns on the danger
 * styling below.
 */
const questions = {
  archive: {
    title: "채널 보관",
    body: "보관하면 채널이 목록에서 사라지고 새 메시지를 보낼 수 없습니다. 기존 대화는 검색으로 찾을 수 있습니다.",
  },
  restore: {
    title: "채널 보관 해제",
    body: "보관을 해제하면 채널이 다시 활성화되고 구성원이 새 메시지를 보낼 수 있습니다.",
  },
  hide: {
    title: "비공개 채널로 전환",
    body: "비공개로 바꾸면 초대받은 사람만 볼 수 있습니다. 조직 구성원은 더 이상 이 채널을 찾을 수 없습니다.",
  },
  publish: {
    title: "공개 채널로 전환",
    body: "공개로 바꾸면 조직 구성원 누구나 이 채널을 찾아 참여할 수 있습니다.",
  },
} as const;

/**
 * Archiving a channel whose archivedAt is null gives "archive", with any other value "restore".
 * For "visibility", a public channel gives "hide", any other "publish".
 */
function findQuestion(action: ChannelConfirmAction, channel: Channel): keyof typeof questions {
  if (action === "archive") return channel.archivedAt === null ? "archive" : "restore";
  return channel.visibility === "public" ? "hide" : "publish";
}

interface ChannelConfirmDialogProps {
  channel: Channel;
  action: ChannelConfirmAction;
}

/** Asks before a channel is archived or restored, or changes who may see it. */
export function ChannelConfirmDialog({ channel, action }: ChannelConfirmDialogProps) {
  const t = useTranslate();
  const core = useCore();
  const question = findQuestion(action, channel);
  // Serves as heading and as confirm label, so the button names the very change that was asked
  // about.
  const title = t(questions[question].title);
  return (
    <ConfirmDialog
      eyebrow={channel.displayName}
      title={title}
      body={t(questions[question].body)}
      confirmLabel={title}
      danger={question === "archive"}
      onClose={useDialogClose()}
      onConfirm={() =>
        action === "archive" ? toggleChannelArchived(core, channel) : toggleChannelVisibility(core, channel)
      }
    />
  );
}
