import { filesUnderLabels, type MailAccount, type MailFolder } from "../../contracts/mail";
import type { KnownText } from "../../language/texts";
import type { IconName } from "../../ui/Icon";
import { mailProviders } from "../providers";

interface FixedFolder {
  readonly id: string;
  readonly label: KnownText;
  readonly icon: IconName;
}

/** The folders that every account has, and two that are this client's own. */
export const mailFolders: readonly FixedFolder[] = [
  { id: "inbox", label: "받은 편지함", icon: "mail" },
  { id: "sent", label: "보낸 편지함", icon: "send" },
  { id: "local-drafts", label: "임시 보관함", icon: "pencil" },
  { id: "outbox", label: "전송 대기함", icon: "clock" },
  { id: "archive", label: "보관함", icon: "archive" },
  { id: "spam", label: "스팸함", icon: "shield" },
  { id: "trash", label: "휴지통", icon: "trash" },
  { id: "all", label: "전체 메일", icon: "list-bulleted" },
];

/** What a folder is called among those of its account: where several have one name, its whole path. */
export function mailFolderName(
  { id, name }: Pick<MailFolder, "id" | "name">,
  { provider, folders }: Pick<MailAccount, "provider" | "folders">,
): string {
  const hasNamesake = folders.some((one) => one.name === name && one.id !== id);
  return hasNamesake && !filesUnderLabels[provider] ? id : name;
}

const isSame = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

export function mailAccountName({ name, email }: Pick<MailAccount, "name" | "email">): string {
  const [shownName, address] = [name.trim(), email.trim()];
  return shownName === "" || isSame(shownName, address) ? address : `${shownName} · ${address}`;
}

/** The account's name, told apart from others that are called the same. */
export function mailAccountLabel(account: MailAccount, accounts: readonly MailAccount[]): string {
  const name = mailAccountName(account);
  const namesakes = accounts.filter((one) => isSame(mailAccountName(one), name));
  if (namesakes.length < 2) return name;
  const alike = namesakes.filter(({ provider }) => provider === account.provider);
  const place = alike.length > 1 ? ` ${alike.findIndex(({ id }) => id === account.id) + 1}` : "";
  return `${name} (${mailProviders[account.provider].mark}${place})`;
}
