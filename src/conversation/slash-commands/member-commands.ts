/** Whether a command changes who is in the channel. */
export const isMemberCommand = (text: string): boolean =>
  /^\/(?:kick|invite)(?:\s|$)/i.test(text.trimStart());

/** Whether a command changes who is in the channel though the person may not; an unknown right blocks nothing. */
export function isBlockedMemberCommand(text: string, canManageChannelMembers: boolean | undefined): boolean {
  return canManageChannelMembers === false && isMemberCommand(text);
}
