import { useState } from "react";
import { listChannelMembers, removeChannelMember, updateChannelMemberRole } from "../../api/conversations";
import { HttpError } from "../../api/request";
import type { Channel, ChannelManagement, ChannelRole } from "../../contracts/conversations";
import { useCore } from "../../core/context";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";
import { useActionLine } from "../../ui/useActionLine";
import { useAnswer } from "../../ui/useAnswer";
import { useNamingOnceLeft } from "../../ui/useNamingOnceLeft";
import { applyChannelChange } from "../channels/channels";
import { describeChannelMemberError } from "./member-changes";
import { describeMembership } from "./message-news";
import { useMessageNews } from "./useMessageNews";

const ChannelMemberInviteDialog = lazyScreen(
  () => import("../channels/ChannelMemberInviteDialog"),
  (module) => module.ChannelMemberInviteDialog,
);

/** A channel's members, loaded when they first show, and the changes to them, each in its turn. */
export function useChannelMembers(channel: Channel, isShown: boolean) {
  const core = useCore();
  const [isNeeded, setNeeded] = useState(isShown);
  const { lastAnswer, failure, reload, update } = useAnswer(isNeeded ? channel.id : undefined, () =>
    listChannelMembers(channel.id),
  );
  if (isShown && !isNeeded) setNeeded(true);
  // What failed is tried again at the next visit.
  if (!isShown && failure) setNeeded(false);
  useMessageNews(describeMembership, reload);

  const canManage = channel.canManageMembers || channel.canManageRoles || false;
  const mayChange = canManage && channel.archivedAt === null;
  const [isManaging, setManaging] = useState(false);
  if (isManaging && !(isShown && mayChange)) setManaging(false);

  function takeAnswer(answer: ChannelManagement) {
    update(() => answer.members);
    applyChannelChange(core, answer);
  }

  // Another view of the panel may have taken the list's place.
  const nameOnceLeft = useNamingOnceLeft(channel.displayName, isShown);
  const change = useActionLine(
    (userId: string, _request: () => Promise<ChannelManagement>) => userId,
    async (_userId, request) => {
      try {
        takeAnswer(await request());
        core.speak(core.t("변경사항을 저장했습니다."));
      } catch (error) {
        const isRefused = error instanceof HttpError && (error.status === 403 || error.status === 404);
        if (isRefused) setManaging(false);
        reload();
        throw error;
      }
    },
    (error) => nameOnceLeft(core.t(describeChannelMemberError(error))),
  );

  return {
    /** Undefined until loaded. Old rows stay until newer ones have arrived: somebody may be about to change one. */
    rows: lastAnswer,
    hasFailed: failure !== undefined && lastAnswer === undefined,
    reload,
    mayChange,
    isManaging,
    /** Whether a change of this member is under way or waits for its turn. */
    isBusy: change.isBusy,
    /** Why the latest change failed. */
    error: change.error,
    invite: () => openDialog(core, ChannelMemberInviteDialog, { channel, onAdded: takeAnswer }),
    startManaging() {
      change.setError(undefined);
      setManaging(true);
      reload();
    },
    stopManaging: () => setManaging(false),
    changeRole: (userId: string, role: ChannelRole) =>
      change.run(userId, () => updateChannelMemberRole(channel.id, userId, role)),
    remove: (userId: string) => change.run(userId, () => removeChannelMember(channel.id, userId)),
  };
}

export type ChannelMembers = ReturnType<typeof useChannelMembers>;
