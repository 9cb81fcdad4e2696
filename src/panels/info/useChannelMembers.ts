import { useState } from "react";
import { listChannelMembers, removeChannelMember, updateChannelMemberRole } from "../../api/conversations";
import { HttpError } from "../../api/request";
import type { Channel, ChannelManagement, ChannelMember, ChannelRole } from "../../contracts/conversations";
import { useAction } from "../../ui/useAction";
import { describeChannelMemberError } from "./member-changes";
import { useKeptList } from "./useKeptList";

interface ChannelMembersOptions {
  channel: Channel;
  isShown: boolean;
  /** Whether the person may change anything about the members. */
  canManage: boolean;
  onChannelChanged: (answer: ChannelManagement) => void;
  onStart: () => void;
  onFailure: () => void;
}

/** A channel's members and the changes to them, one at a time. */
export function useChannelMembers({ channel, isShown, canManage, ...on }: ChannelMembersOptions) {
  const { rows, setRows, reload } = useKeptList<ChannelMember>({
    isNeeded: isShown,
    load: () => listChannelMembers(channel.id),
    onStart: on.onStart,
    onFailure: on.onFailure,
  });
  const mayChange = canManage && channel.archivedAt === null;
  const [isManaging, setManaging] = useState(false);
  if (isManaging && !(isShown && mayChange)) setManaging(false);

  function takeAnswer(answer: ChannelManagement) {
    setRows(answer.members);
    on.onChannelChanged(answer);
  }

  const change = useAction(async (request: () => Promise<ChannelManagement>) => {
    try {
      takeAnswer(await request());
    } catch (failure) {
      const isRefused = failure instanceof HttpError && (failure.status === 403 || failure.status === 404);
      if (isRefused) setManaging(false);
      reload();
      throw failure;
    }
  }, describeChannelMemberError);

  return {
    rows,
    mayChange,
    isManaging,
    isBusy: change.busy,
    /** Why the latest change failed, in Korean. */
    error: change.error,
    takeAnswer,
    startManaging() {
      change.setError(undefined);
      setManaging(true);
      reload();
    },
    stopManaging: () => setManaging(false),
    changeRole: (userId: string, role: ChannelRole) =>
      change.run(() => updateChannelMemberRole(channel.id, userId, role)),
    remove: (userId: string) => change.run(() => removeChannelMember(channel.id, userId)),
  };
}

export type ChannelMembers = ReturnType<typeof useChannelMembers>;
