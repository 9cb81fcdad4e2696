import { useRef, useState } from "react";
import { listChannelMembers, removeChannelMember, updateChannelMemberRole } from "../../api/conversations";
import { HttpError } from "../../api/request";
import type { Channel, ChannelManagement, ChannelMember, ChannelRole } from "../../contracts/conversations";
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
  const [error, setError] = useState<string>();
  const [isBusy, setBusy] = useState(false);
  const isRunning = useRef(false);

  function takeAnswer(answer: ChannelManagement) {
    setRows(answer.members);
    on.onChannelChanged(answer);
  }

  async function change(request: () => Promise<ChannelManagement>) {
    if (isRunning.current || !mayChange) return;
    isRunning.current = true;
    setBusy(true);
    setError(undefined);
    try {
      takeAnswer(await request());
    } catch (failure) {
      setError(describeChannelMemberError(failure));
      if (failure instanceof HttpError && (failure.status === 403 || failure.status === 404))
        setManaging(false);
      reload();
    } finally {
      isRunning.current = false;
      setBusy(false);
    }
  }

  return {
    rows,
    mayChange,
    isManaging,
    isBusy,
    /** Why the latest change failed, in Korean. */
    error,
    takeAnswer,
    startManaging() {
      setError(undefined);
      setManaging(true);
      reload();
    },
    stopManaging: () => setManaging(false),
    changeRole: (userId: string, role: ChannelRole) =>
      change(() => updateChannelMemberRole(channel.id, userId, role)),
    remove: (userId: string) => change(() => removeChannelMember(channel.id, userId)),
  };
}

export type ChannelMembers = ReturnType<typeof useChannelMembers>;
