import type { MailAccount } from "../contracts/mail";
import type { KnownText } from "../language/texts";
import type { IconName } from "../ui/Icon";

interface MailProvider {
  /** Tells accounts apart that are called the same. */
  readonly mark: string;
  readonly icon: IconName;
  readonly folderIcon: IconName;
  readonly newFolder: KnownText;
  /** Whether people say which of its folders is for what. */
  readonly hasFolderRoles: boolean;
}

/** How each kind of account shows; `filesUnderLabels` beside the record tells how it files mails. */
export const mailProviders: Readonly<Record<MailAccount["provider"], MailProvider>> = {
  google: {
    mark: "Gmail",
    icon: "globe",
    folderIcon: "tag",
    newFolder: "라벨 만들기",
    hasFolderRoles: false,
  },
  imap: {
    mark: "IMAP",
    icon: "mail",
    folderIcon: "folder",
    newFolder: "폴더 만들기",
    hasFolderRoles: true,
  },
};
