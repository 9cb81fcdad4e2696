/*
 * Lets the person choose whose mail and which folder the list shows. The choice itself lives in
 * the mailbox state: the parts of the pane read it from there to mark their current row, and hand
 * a click to openMailFolder instead of keeping a selection of their own. Folders common to the
 * mailbox come first, then those of each shown account under its address. On narrow screens the
 * pane lies over the mails and can be taken away by its own button or by the key layer.
 */
import "./MailFolderPane.css";
import type { MailAccount } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { openTeamDialog } from "../../core/navigation/dialogs";
import { navigate } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { buildSettingsPath } from "../../lib/routes";
import { useNarrowScreen } from "../../lib/screen";
import { ChoiceSelect } from "../../ui/ChoiceSelect";
import { CountBadge } from "../../ui/CountBadge";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { SidebarResizer } from "../../ui/SidebarResizer";
import { SidebarRow } from "../../ui/SidebarRow";
import { usePersistedPanelWidth } from "../../ui/usePersistedPanelWidth";
import { mailProviders } from "../providers";
import { WriteMailButton } from "../writing/WriteMailButton";
import { CoveringLayer } from "./CoveringLayer";
import { FolderPaneToggle } from "./FolderPaneToggle";
import { mailAccountLabel, mailFolderName, mailFolders } from "./folders";
import { openMailFolder } from "./list";
import { MailFolderDialog } from "./MailFolderDialog";
import { mailbox, uncoverMail } from "./mailbox";
import { useMailAccounts, useShownMailAccounts } from "./useMailAccounts";

/**
 * In pixels. The stored width and the resizer share it, so both start from the same value.
 */
const defaultWidth = 226;

/** The accounts and their folders. */
export function MailFolderPane() {
  const t = useTranslate();
  const core = useCore();
  const isNarrow = useNarrowScreen();
  // The user's id is part of the key, so people who share a browser each keep their own width.
  const [width, setWidth] = usePersistedPanelWidth(`pellora-mail-folders-width:${core.userId}`, defaultWidth);
  // Passes the width to the stylesheet as a custom property, such as 226px by default. The type of
  // the key is what lets it through: an object literal written straight into `style` would be
  // refused for an unknown property.
  const size: Record<`--${string}`, string> = { "--mail-folders-width": `${width}px` };
  return (
    <>
      <nav id="mail-folders" className="mail-folders" aria-label={t("메일 계정 및 편지함")} style={size}>
        {isNarrow && <CoveringLayer onLeave={() => uncoverMail(core)} />}
        <div className="mail-folders-top">
          <AccountChoice />
          {isNarrow && <FolderPaneToggle />}
        </div>
        <WriteMailButton />
        <FixedFolders />
        <OwnFolders />
        <div className="mail-folders-end">
          <SidebarRow
            mark={<Icon name="settings" size={16} />}
            name={t("계정 추가 및 관리")}
            onClick={() => navigate(core, buildSettingsPath("mail"))}
          />
        </div>
      </nav>
      <SidebarResizer
        sidebarId="mail-folders"
        label={t("메일 폴더 패널 너비 조절")}
        className="mail-folders-resizer"
        defaultWidth={defaultWidth}
        onResize={setWidth}
      />
    </>
  );
}

function AccountChoice() {
  const t = useTranslate();
  const core = useCore();
  const accounts = useMailAccounts();
  // An option's value is a string, so "" stands for all accounts here and turns back into
  // undefined when chosen. Choosing an account leads to the inbox, whatever folder was open
  // before: the id of a folder in one account need not exist in another.
  const chosen = useFeatureState(mailbox, ({ choice }) => choice.accountId);
  return (
    <ChoiceSelect
      aria-label={t("메일 계정 선택")}
      value={chosen ?? ""}
      onChoose={(accountId) => openMailFolder(core, "inbox", { accountId: accountId || undefined })}
    >
      <option value="">{t("모든 계정")}</option>
      {accounts.map((account) => (
        <option key={account.id} value={account.id}>
          {mailAccountLabel(account, accounts)}
        </option>
      ))}
    </ChoiceSelect>
  );
}

function FixedFolders() {
  const t = useTranslate();
  const core = useCore();
  const current = useFeatureState(mailbox, ({ choice }) => choice.folder);
  const folders = useShownMailAccounts().flatMap((account) => account.folders);
  // Adds up the inboxes of the shown accounts only: with 3 and 4 unread in two inboxes and 5 in a
  // folder of the person's own, the badge counts 7.
  const unread = folders.reduce((sum, folder) => sum + (folder.kind === "inbox" ? folder.unread : 0), 0);
  return (
    <div>
      {mailFolders.map(({ id, label, icon }) => (
        <SidebarRow
          key={id}
          mark={<Icon name={icon} size={16} />}
          name={t(label)}
          isCurrent={id === current}
          onClick={() => openMailFolder(core, id)}
        >
          {id === "inbox" && <CountBadge count={unread} limit={999} />}
        </SidebarRow>
      ))}
    </div>
  );
}

function OwnFolders() {
  const t = useTranslate();
  const core = useCore();
  const shown = useShownMailAccounts();
  const chosen = useFeatureState(mailbox, ({ choice }) => choice.accountId);
  // Undefined while all accounts are chosen. A new folder needs one account to be made in, so the
  // button is then disabled and its title asks for a choice.
  const account = shown.find(({ id }) => id === chosen);
  const label = t("라벨 또는 폴더 만들기");
  return (
    <>
      <div className="mail-folders-heading">
        <h2>{t("라벨 및 폴더")}</h2>
        <IconButton
          icon="plus"
          label={label}
          title={account ? label : t("먼저 계정을 선택하세요")}
          disabled={account === undefined}
          onClick={() => account && openTeamDialog(core, MailFolderDialog, { account })}
        />
      </div>
      {shown.map((one) => (
        <AccountFolders key={one.id} account={one} />
      ))}
    </>
  );
}

function AccountFolders({ account }: { account: MailAccount }) {
  const { id: accountId, email, provider, folders } = account;
  const t = useTranslate();
  const core = useCore();
  // Undefined unless this very account is chosen. Ids such as "drafts" are the same in several
  // accounts, and comparing the folder alone would mark a row in each of them.
  const current = useFeatureState(mailbox, ({ choice }) =>
    choice.accountId === accountId ? choice.folder : undefined,
  );
  // Custom folders that cannot be selected stay in sight but disabled. The row for drafts on the
  // server appears only where the account has such a folder, and opens it by the word "drafts"
  // instead of the folder's id.
  return (
    <fieldset className="mail-folders-account" aria-label={email}>
      <h3 title={email}>{email}</h3>
      {folders
        .filter(({ kind }) => kind === "custom")
        .map(({ id, name, unread, selectable }) => (
          <SidebarRow
            key={id}
            mark={<Icon name={mailProviders[provider].folderIcon} size={16} />}
            name={mailFolderName({ id, name }, account)}
            title={id}
            disabled={!selectable}
            isCurrent={id === current}
            onClick={() => openMailFolder(core, id, { accountId })}
          >
            <CountBadge count={unread} limit={999} />
          </SidebarRow>
        ))}
      {folders.some(({ kind }) => kind === "drafts") && (
        <SidebarRow
          mark={<Icon name="pencil" size={16} />}
          name={t("서버 임시 보관함")}
          isCurrent={current === "drafts"}
          onClick={() => openMailFolder(core, "drafts", { accountId })}
        />
      )}
    </fieldset>
  );
}
