import type { Channel } from "../../contracts/conversations";
import { useTranslate } from "../../language/useTranslate";
import type { ChannelConfirmAction } from "../../panels/channels/ChannelConfirmDialog";
import type { ChannelEditField } from "../../panels/channels/channel-details";
import { ConversationMenu } from "./ConversationMenu";
import { listViewEntries, type ViewCallbacks } from "./view-entries";

interface ChannelMenuProps extends ViewCallbacks {
  channel: Channel;
  canManage: boolean;
  onClose: () => void;
  onOpenNotifications: () => void;
  onToggleMute: () => void;
  onMoveToCategory: () => void;
  onManageChannel: () => void;
  onEditField: (field: ChannelEditField) => void;
  onConfirmAction: (action: ChannelConfirmAction) => void;
  onLeave: () => void;
}

/** Everything that can be done with the open channel; what has no callback is not offered. */
export function ChannelMenu({ channel, canManage, onClose, ...on }: ChannelMenuProps) {
  const t = useTranslate();
  const { favorite, muted, visibility, archivedAt } = channel;
  const isArchived = archivedAt !== null;
  return (
    <ConversationMenu
      label={t("채널 메뉴")}
      onClose={onClose}
      groups={[
        [
          ...listViewEntries("채널 정보 보기", favorite, on, t),
          { icon: "bell", label: t("알림 설정"), run: on.onOpenNotifications },
          { icon: "bell-off", label: t(muted ? "채널 음소거 해제" : "채널 음소거"), run: on.onToggleMute },
          { icon: "sidebar", label: t("카테고리로 이동"), run: on.onMoveToCategory },
        ],
        ...(canManage
          ? ([
              [
                { icon: "person-plus", label: t("멤버 추가"), run: on.onManageChannel },
                { icon: "user", label: t("멤버 관리"), run: on.onManageChannel },
              ],
              [
                { icon: "pencil", label: t("채널 헤더 편집"), run: () => on.onEditField("header") },
                { icon: "pencil", label: t("채널 목적 편집"), run: () => on.onEditField("purpose") },
                { icon: "settings", label: t("채널 이름 변경"), run: () => on.onEditField("displayName") },
                {
                  icon: "lock",
                  label: t(visibility === "private" ? "공개 채널로 전환" : "비공개 채널로 전환"),
                  run: () => on.onConfirmAction("visibility"),
                },
              ],
              [
                {
                  icon: "file",
                  label: t(isArchived ? "채널 보관 해제" : "채널 보관"),
                  danger: !isArchived,
                  run: () => on.onConfirmAction("archive"),
                },
              ],
            ] as const)
          : []),
        [{ icon: "back", label: t("채널 나가기"), danger: true, run: on.onLeave }],
      ]}
    />
  );
}
