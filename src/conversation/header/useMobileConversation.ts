/*
 * Reduces the workspace state to the few fields phones show, then shapes them into one record for
 * either kind of conversation. The work is split in two: summarize picks raw fields from the
 * state, and the memo adds translated words and the people who stand for a direct message.
 */
import { useMemo } from "react";
import { useShallow } from "zustand/react/shallow";
import type { DirectParticipant } from "../../contracts/conversations";
import { useCore, useSlice } from "../../core/context";
import type { WorkspaceState } from "../../core/core";
import { getShownChannel, getShownDirectMessage } from "../../core/navigation/view";
import { canManageConversation } from "../../core/team/rights";
import { useTranslate } from "../../language/useTranslate";
import { getDirectMessageIdentity } from "../../lib/direct-messages";
import { describeDirectMessage } from "../direct-message/describe-direct-message";

/** What phones say of a conversation at the top. */
export interface MobileConversation {
  id: string;
  kind: "direct" | "channel";
  title: string;
  subtitle: string;
  /** Whose faces stand for a direct message; none for a channel. */
  participants: DirectParticipant[];
  favorite: boolean;
  /**
   * Always false for a direct message, as canManage is.
   */
  muted: boolean;
  canManage: boolean;
}

/** Only what stays the same while messages come in. */
function summarize({ team, view }: WorkspaceState) {
  // Mail comes first, so a conversation that the view may still hold is not named while mail is
  // open.
  if (view.route.kind === "mail") return undefined;
  const direct = getShownDirectMessage(team.bootstrap, view);
  if (direct !== undefined) {
    const { id, displayName, participants, favorite } = direct;
    return { id, displayName, participants, favorite };
  }
  const channel = getShownChannel(team.bootstrap, view);
  if (channel === undefined) return undefined;
  const { id, displayName, visibility, favorite, muted } = channel;
  return { id, displayName, visibility, favorite, muted, canManage: canManageConversation({ team, view }) };
}

/** The open conversation, as phones name it at the top; none while mail is open. */
export function useMobileConversation(): MobileConversation | null {
  const t = useTranslate();
  const { userId, accountKey } = useCore();
  // summarize builds a new object on each call. useShallow compares its fields and hands back the
  // earlier object when they are all the same, which keeps the memo below valid; a field that
  // changes with each message would undo that.
  const open = useSlice(useShallow(summarize));
  return useMemo(() => {
    if (open === undefined) return null;
    const { id, displayName: title, favorite } = open;
    // Only the direct message's summary has participants, so their absence marks a channel and
    // lets TypeScript narrow the type.
    if (open.participants === undefined) {
      const subtitle = t(open.visibility === "private" ? "비공개 채널" : "공개 채널");
      const { muted, canManage } = open;
      return { id, kind: "channel", title, subtitle, participants: [], favorite, muted, canManage };
    }
    // The subtitle counts the participants, while the faces come from the counterparts, so the two
    // numbers may differ.
    const { participants, counterparts } = getDirectMessageIdentity(open, userId, accountKey);
    const subtitle = describeDirectMessage(participants.length, t);
    return {
      id,
      kind: "direct",
      title,
      subtitle,
      participants: counterparts,
      favorite,
      muted: false,
      canManage: false,
    };
  }, [open, userId, accountKey, t]);
}
