import "./ConversationOverview.css";
import type { ReactNode } from "react";
import type { Channel, UpdateChannelSettingsRequest } from "../../contracts/conversations";
import { useTranslate } from "../../language/useTranslate";
import { buildChannelPath } from "../../lib/routes";
import { Button } from "../../ui/Button";
import { CopyLinkButton } from "../../ui/CopyLinkButton";
import { ConversationActions } from "./ConversationActions";
import { DetailField } from "./DetailField";
import type { DetailEdit } from "./useDetailEdit";

interface ChannelOverviewProps {
  channel: Channel;
  canManage: boolean;
  edit: DetailEdit;
  onUpdateSettings: (change: UpdateChannelSettingsRequest) => void;
  /** Absent for those who may not add anybody. */
  onInvite: (() => void) | undefined;
  /** The ways to the other views. */
  children: ReactNode;
}

/** What a channel is about, with the quickest things to do with it. */
export function ChannelOverview({
  channel,
  canManage,
  edit,
  onUpdateSettings,
  onInvite,
  children,
}: ChannelOverviewProps) {
  const t = useTranslate();
  const { id, favorite, muted } = channel;
  const field = { channel, canEdit: canManage, edit };
  return (
    <div className="conversation-overview">
      <ConversationActions>
        <Button
          icon="star"
          filled={favorite}
          aria-pressed={favorite}
          onClick={() => onUpdateSettings({ favorite: !favorite })}
        >
          {t(favorite ? "즐겨찾기됨" : "즐겨찾기")}
        </Button>
        <Button icon="bell-off" aria-pressed={muted} onClick={() => onUpdateSettings({ muted: !muted })}>
          {t(muted ? "음소거됨" : "음소거")}
        </Button>
        {onInvite && (
          <Button icon="person-plus" onClick={onInvite}>
            {t("구성원 추가")}
          </Button>
        )}
        <CopyLinkButton url={location.origin + buildChannelPath(id)} />
      </ConversationActions>
      <div>
        <DetailField {...field} field="displayName" label={t("채널 이름")} invitation="" />
        <DetailField {...field} field="purpose" label={t("채널 목적")} invitation={t("채널 목적 추가")} />
        <DetailField {...field} field="header" label={t("채널 헤더")} invitation={t("채널 헤더 추가")} />
        <p className="conversation-overview-id">ID: {id}</p>
      </div>
      {children}
    </div>
  );
}
