/*
 * Draws the panel that files, marks and renames for the conversation that is open. Depending on
 * the provider it offers several labels at once or a single target folder; renaming is there for
 * both. Choices stay in local state until a button is pressed, and then go to changeMailLabels,
 * changeMailThread or the rename dialog. The mails come from the shared mailbox state, which also
 * holds whether the panel is open.
 */
import "./MailClassification.css";
import { useState } from "react";
import { filesUnderLabels, type MailAccount, type MailAction } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { openTeamDialog } from "../../core/navigation/dialogs";
import { countOf } from "../../language/count-of";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { CheckRow } from "../../ui/CheckRow";
import { SelectField } from "../../ui/SelectField";
import { mailFolderName } from "../mailbox/folders";
import { MailFolderDialog } from "../mailbox/MailFolderDialog";
import { mailbox } from "../mailbox/mailbox";
import { changeMailLabels, changeMailThread } from "./thread";

/**
 * Each is sent with its action alone; moving is not among them, as it needs a folder too.
 */
const moreActions: readonly [MailAction, KnownText][] = [
  ["unread", "읽지 않음으로 표시"],
  ["restore", "휴지통에서 복원"],
  ["spam", "스팸으로 이동"],
  ["not-spam", "스팸 해제"],
];

/** Files the open conversation: under labels at Google, in a folder elsewhere. */
export function MailClassification({ account }: { account: MailAccount }) {
  const t = useTranslate();
  const core = useCore();
  // Zero while the mails are not loaded yet.
  const count = useFeatureState(mailbox, ({ messages }) => messages?.length ?? 0);
  return (
    <div className="mail-classification">
      <p>
        {t(
          `이 대화의 현재 메일 ${count}통에 적용`,
          `Applies to the ${countOf(count, "mail")} that this conversation has now`,
        )}
      </p>
      <div className="mail-classification-choices">
        {filesUnderLabels[account.provider] ? (
          <LabelChoice account={account} />
        ) : (
          <FolderChoice account={account} />
        )}
        <RenameChoice account={account} />
      </div>
      <div className="mail-classification-actions">
        {moreActions.map(([action, label]) => (
          <Button key={action} kind="quiet" small onClick={() => changeMailThread(core, { action })}>
            {t(label)}
          </Button>
        ))}
        <Button kind="quiet" small onClick={() => mailbox.patch(core, { isClassifying: false })}>
          {t("닫기")}
        </Button>
      </div>
    </div>
  );
}

/**
 * Leaves out folders of any other kind, so that these can be neither ticked as labels nor renamed
 * here.
 */
const listOwn = ({ folders }: MailAccount) => folders.filter(({ kind }) => kind === "custom");

/**
 * Lets several labels be ticked and applies them together. Nothing is sent before the button is
 * pressed.
 */
function LabelChoice({ account }: { account: MailAccount }) {
  const t = useTranslate();
  const core = useCore();
  const messages = useFeatureState(mailbox, (state) => state.messages);
  // Holds only the labels that were clicked, with the wanted state. Labels without an entry were
  // left alone, which matters when only some of the mails have them.
  const [changes, setChanges] = useState<ReadonlyMap<string, boolean>>(new Map());
  // A click outweighs what the mails say. With a label on one of three mails the box starts
  // ticked; the first click stores false for it, the second stores true rather than removing the
  // entry.
  const isChosen = (id: string) =>
    changes.get(id) ?? messages?.some(({ folders }) => folders.includes(id)) ?? false;
  return (
    <fieldset className="mail-classification-labels">
      <legend>{t("라벨 (여러 개 선택 가능)")}</legend>
      {listOwn(account).map(({ id, name }) => (
        <CheckRow
          key={id}
          title={name}
          checked={isChosen(id)}
          onToggle={() => setChanges(new Map(changes).set(id, !isChosen(id)))}
        />
      ))}
      <Button small onClick={() => changeMailLabels(core, account, changes)}>
        {t("라벨 적용")}
      </Button>
    </fieldset>
  );
}

/**
 * Moves the conversation into one folder. The empty value stands for no choice and keeps the
 * button disabled.
 */
function FolderChoice({ account }: { account: MailAccount }) {
  const t = useTranslate();
  const core = useCore();
  const [chosen, setChosen] = useState("");
  // Unlike the other two choices, this one is not limited to custom folders, and it shows their
  // ids instead of their names.
  const offered = account.folders.filter(({ selectable }) => selectable);
  return (
    <div className="mail-classification-choice">
      <SelectField
        label={t("이동할 폴더")}
        options={[
          { value: "", label: t("폴더 선택") },
          ...offered.map(({ id }) => ({ value: id, label: id })),
        ]}
        value={chosen}
        onChange={setChosen}
      />
      <Button
        disabled={chosen === ""}
        onClick={() => changeMailThread(core, { action: "move", folder: chosen })}
      >
        {t("폴더로 이동")}
      </Button>
    </div>
  );
}

/**
 * Picks one of the custom labels or folders and hands it to the dialog, which does the renaming.
 */
function RenameChoice({ account }: { account: MailAccount }) {
  const t = useTranslate();
  const core = useCore();
  const [chosen, setChosen] = useState("");
  const own = listOwn(account);
  // Looked up by id on each render, so the dialog gets the current folder, and the button is
  // disabled if the chosen one is no longer in the account.
  const folder = own.find(({ id }) => id === chosen);
  return (
    <div className="mail-classification-choice">
      <SelectField
        label={t("이름 변경할 라벨 또는 폴더")}
        options={[
          { value: "", label: t("선택") },
          ...own.map((one) => ({ value: one.id, label: mailFolderName(one, account) })),
        ]}
        value={chosen}
        onChange={setChosen}
      />
      <Button
        disabled={folder === undefined}
        onClick={() => folder && openTeamDialog(core, MailFolderDialog, { account, folder })}
      >
        {t("이름 변경")}
      </Button>
    </div>
  );
}
