/** Whether a command changes who is in the channel though the person may not; an unknown right blocks nothing. */
export function isBlockedMemberCommand(text: string, canManageChannelMembers: boolean | undefined): boolean {
  return canManageChannelMembers === false && /^\/(?:kick|invite)(?:\s|$)/i.test(text.trimStart());
}
