/*
 * Draws a channel's summary: quick actions, the editable texts and a menu of further views.
 * Favorite and mute read their state from the channel and send the opposite value to
 * changeChannelSettings, keeping nothing locally. The texts share one edit object, which decides
 * which of them is drawn as a form. The menu entries switch the panel to another view instead of
 * drawing anything here.
 */
import "./ConversationOverview.css";
import type { Channel } from "../../contracts/conversations";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { buildChannelPath } from "../../lib/routes";
import { Button } from "../../ui/Button";
import { changeChannelSettings } from "../channels/own-settings";
import { ConversationActions } from "./ConversationActions";
import { CopyLinkButton } from "./CopyLinkButton";
import { DetailField } from "./DetailField";
import { ResourceMenu } from "./ResourceMenu";
import type { ChannelMembers } from "./useChannelMembers";
import type { DetailEdit } from "./useDetailEdit";
import { ViewItem } from "./ViewItem";

interface ChannelOverviewProps {
  channel: Channel;
  /** May write what the channel tells about itself. */
  canManage: boolean;
  /**
   * Names a single field at a time, so at most one of the texts below is open as a form.
   */
  edit: DetailEdit;
  /**
   * Its rows, once there, give the number on the members entry; until then memberCount stands in.
   * With memberCount 12 and rows undefined the badge is 12, and with 13 rows it is 13. An empty
   * list shows 0, since ?? skips only null and undefined.
   */
  members: ChannelMembers;
}

/** What a channel is about, with the quickest things to do with it. */
export function ChannelOverview({ channel, canManage, edit, members }: ChannelOverviewProps) {
  const core = useCore();
  const t = useTranslate();
  const { id, favorite, muted } = channel;
  // Inviting people hangs on channel.canManageMembers, not on canManage, which here governs only
  // these texts.
  const field = { channel, canEdit: canManage, edit };
  return (
    <div className="conversation-overview">
      <ConversationActions>
        <Button
          icon="star"
          filled={favorite}
          aria-pressed={favorite}
          onClick={() => void changeChannelSettings(core, { favorite: !favorite })}
        >
          {t(favorite ? "즐겨찾기됨" : "즐겨찾기")}
        </Button>
        <Button
          icon="bell-off"
          aria-pressed={muted}
          onClick={() => void changeChannelSettings(core, { muted: !muted })}
        >
          {t(muted ? "음소거됨" : "음소거")}
        </Button>
        {channel.canManageMembers && (
          <Button icon="person-plus" onClick={members.invite}>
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
      <ResourceMenu label={t("채널 정보")} conversationId={id}>
        <ViewItem view="notifications" icon="bell" label={t("알림 설정")} />
        <ViewItem
          view="members"
          icon="user"
          label={t("멤버")}
          badge={members.rows?.length ?? channel.memberCount}
        />
      </ResourceMenu>
    </div>
  );
}
