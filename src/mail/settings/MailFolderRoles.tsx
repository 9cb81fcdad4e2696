/*
 * Lets the person assign the server's folders to five roles, one select for each. The current
 * choice is not stored here: it is the first folder whose kind equals the role, and a new choice
 * goes to onMap and returns through the folders prop. A role without a folder gets the empty
 * value, which shows the disabled placeholder.
 */
import "./MailFolderRoles.css";
import type { MailFolder, MailFolderKind } from "../../contracts/mail";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { ChoiceSelect } from "../../ui/ChoiceSelect";
import { Field } from "../../ui/Field";

/**
 * The order here is the order of the fields on the page.
 */
const roles: readonly { kind: MailFolderKind; label: KnownText }[] = [
  { kind: "sent", label: "보낸 편지함" },
  { kind: "drafts", label: "임시 보관함" },
  { kind: "spam", label: "스팸함" },
  { kind: "trash", label: "휴지통" },
  { kind: "archive", label: "보관함" },
];

interface MailFolderRolesProps {
  folders: readonly MailFolder[];
  /**
   * Asked for each role by itself, so that one mapping on its way need not lock the other selects.
   */
  isBusy: (kind: MailFolderKind) => boolean;
  /**
   * The options have no value of their own, so the browser takes their text, which is the folder's
   * id, and that id arrives here.
   */
  onMap: (kind: MailFolderKind, folderId: string) => void;
}

/** Tells which of the mail server's own folders is for what. */
export function MailFolderRoles({ folders, isBusy, onMap }: MailFolderRolesProps) {
  const t = useTranslate();
  return (
    <details className="mail-folder-roles">
      <summary>{t("기본 편지함 지정")}</summary>
      <p className="mail-settings-note">
        {t("서버의 실제 폴더를 선택합니다. 메일을 삭제하거나 이동하지 않습니다.")}
      </p>
      <div className="mail-folder-roles-fields">
        {roles.map(({ kind, label }) => (
          <Field key={kind} label={t(label)}>
            {(control) => (
              <ChoiceSelect
                {...control}
                disabled={isBusy(kind)}
                value={folders.find((folder) => folder.kind === kind)?.id ?? ""}
                onChoose={(folderId) => onMap(kind, folderId)}
              >
                <option value="" disabled>
                  {t("폴더 선택")}
                </option>
                {folders
                  .filter(({ selectable }) => selectable)
                  .map(({ id }) => (
                    <option key={id}>{id}</option>
                  ))}
              </ChoiceSelect>
            )}
          </Field>
        ))}
      </div>
    </details>
  );
}
