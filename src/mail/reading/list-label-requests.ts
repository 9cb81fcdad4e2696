import type { MailAccount, MailActionRequest, MailMessage } from "../../contracts/mail";

/** What puts labels on these mails and takes others off, and leaves all the others that they bear. */
export function listLabelRequests(
  { id: accountId, folders }: Pick<MailAccount, "id" | "folders">,
  messages: readonly Pick<MailMessage, "id" | "folders">[],
  changes: ReadonlyMap<string, boolean>,
): MailActionRequest[] {
  const listChanged = (isWanted: boolean) =>
    [...changes].filter(([, isPut]) => isPut === isWanted).map(([label]) => label);
  const [added, removed] = [listChanged(true), listChanged(false)];
  if (changes.size === 0 || messages.length === 0) return [];
  if (removed.length === 0) {
    return [{ accountId, action: "add-labels", labels: added, messageIds: messages.map(({ id }) => id) }];
  }
  // Labels can be taken off only by naming all that stay: mails that bear the same go together.
  const own = folders.filter(({ kind }) => kind === "custom").map(({ id }) => id);
  const groups = new Map<string, MailActionRequest>();
  for (const mail of messages) {
    const labels = own.filter((id) => changes.get(id) ?? mail.folders.includes(id));
    const key = labels.join("\n");
    const group = groups.get(key) ?? { accountId, action: "labels", labels, messageIds: [] };
    groups.set(key, { ...group, messageIds: [...group.messageIds, mail.id] });
  }
  return [...groups.values()];
}
