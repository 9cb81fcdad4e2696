import { addChannelMember } from "../../api/conversations";
import { HttpError } from "../../api/request";
import type { ChannelManagement } from "../../contracts/conversations";
import type { KnownText } from "../../language/texts";

interface Added {
  readonly addedIds: readonly string[];
  /** The channel after the last success. */
  readonly answer: ChannelManagement | undefined;
  /** Who could not be added, and why; those after them were not tried. */
  readonly failure: { readonly userId: string; readonly error: unknown } | undefined;
}

/** Adds people to a channel one after the other, in their order, up to the first failure. */
export async function addMembers(channelId: string, userIds: readonly string[]): Promise<Added> {
  const addedIds: string[] = [];
  let answer: ChannelManagement | undefined;
  for (const userId of userIds) {
    try {
      answer = await addChannelMember(channelId, userId, "member");
      addedIds.push(userId);
    } catch (error) {
      return { addedIds, answer, failure: { userId, error } };
    }
  }
  return { addedIds, answer, failure: undefined };
}

export function isMemberAlready(error: unknown): boolean {
  return error instanceof HttpError && error.code === "CHANNEL_MEMBER_EXISTS";
}

/** Why somebody could not be added, in Korean. */
export function getChannelMemberInviteErrorText(error: unknown): KnownText {
  return isMemberAlready(error)
    ? "이미 추가된 구성원입니다"
    : "일부 구성원을 추가하지 못했습니다. 다시 시도해 주세요.";
}
