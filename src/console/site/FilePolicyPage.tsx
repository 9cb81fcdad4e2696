/*
 * Lets an administrator edit the limits for shared files: size, number per message and allowed
 * extensions. The stored policy comes from the team's bootstrap in the core, and useConsoleDraft
 * keeps the edited copy that the fields show and change. Saving sends the draft to the server and
 * writes the answer back into the core, from which this page reads its stored values again.
 */
import { getBootstrap } from "../../api/bootstrap";
import { updateFilePolicy } from "../../api/console/policies";
import {
  AllowedExtensions,
  type FilePolicy,
  maxFileSizeMb,
  maxFilesPerMessage,
} from "../../contracts/policies";
import { useCore, useSlice } from "../../core/context";
import { reloadBootstrap } from "../../core/team/load";
import { useTranslate } from "../../language/useTranslate";
import { TextAreaField } from "../../ui/TextAreaField";
import { ConsoleCard } from "../frame/ConsoleCard";
import { ConsoleForm } from "../frame/ConsoleForm";
import { describeWrongEntry } from "../frame/console-texts";
import { NumberField } from "../frame/NumberField";
import { TypedList } from "../frame/TypedList";
import { useConsoleDraft } from "../frame/useConsoleDraft";
import { useRenewed } from "../frame/useRenewed";
import { parseExtensionList } from "./extension-list";

/**
 * Picks the three editable fields, so anything else the policy may carry stays out of the draft
 * and out of what is saved.
 */
const toDraft = ({ maxFileSizeMb, maxFilesPerMessage, allowedExtensions }: FilePolicy) => ({
  maxFileSizeMb,
  maxFilesPerMessage,
  allowedExtensions,
});

/** How large and of which kinds the files may be that the team shares. */
export function FilePolicyPage() {
  const t = useTranslate();
  const core = useCore();
  useRenewed(reloadBootstrap);
  const policy = useSlice(({ team }) => team.bootstrap.filePolicy);
  const form = useConsoleDraft({
    stored: toDraft(policy),
    // Asks the server anew instead of reading the core, whose copy may be older.
    read: async () => toDraft((await getBootstrap()).filePolicy),
    async save(wanted) {
      const saved = await updateFilePolicy(wanted);
      // Stores what the server returned, not what was typed, and replaces only the file policy;
      // the rest of the bootstrap is carried over.
      core.patch("team", ({ bootstrap }) => ({ bootstrap: { ...bootstrap, filePolicy: saved } }));
    },
    isReplacedWhole: true,
    saved: t("변경사항을 저장했습니다."),
    // Uses draft, which is declared only after this call. That works as long as it runs later,
    // upon a failure; run during useConsoleDraft itself, it would throw.
    describeFailure() {
      // The schema is for a whole list, so each extension is wrapped in a list of its own to find
      // out which entry is wrong.
      const isValid = (extension: string) => AllowedExtensions.safeParse([extension]).success;
      const wrong = describeWrongEntry(t, draft.allowedExtensions, isValid);
      return `${t("파일 전송 정책을 저장하지 못했습니다.")} ${wrong}`.trim();
    },
    // Gets the draft handed in. An empty list does not mean that everything is allowed; that takes
    // a single "*".
    findMistake: ({ allowedExtensions }) =>
      allowedExtensions.length === 0 ? t("허용 확장자를 하나 이상 입력해 주세요.") : undefined,
  });
  const { draft, edit } = form;
  return (
    <ConsoleForm
      section="file-sharing-downloads"
      description={t("채널과 다이렉트 메시지에서 공유할 수 있는 파일 정책을 관리합니다.")}
      form={form}
      submitLabel={t("변경사항 저장")}
    >
      <ConsoleCard
        title={t("파일 첨부 제한")}
        description={t("이 설정은 워크스페이스 전체에 즉시 적용됩니다.")}
      >
        <NumberField
          label={t("파일당 최대 크기")}
          unit="MB"
          min={1}
          max={maxFileSizeMb}
          help={t(
            `1MB부터 ${maxFileSizeMb}MB까지 설정할 수 있습니다.`,
            `Choose a value from 1 MB to ${maxFileSizeMb} MB.`,
          )}
          value={draft.maxFileSizeMb}
          onChange={(maxFileSizeMb) => edit({ maxFileSizeMb })}
        />
        <NumberField
          label={t("메시지당 최대 파일 수")}
          min={1}
          max={maxFilesPerMessage}
          help={t(
            `한 메시지에 1개부터 ${maxFilesPerMessage}개까지 첨부할 수 있습니다.`,
            `Allow 1 to ${maxFilesPerMessage} attachments per message.`,
          )}
          value={draft.maxFilesPerMessage}
          onChange={(maxFilesPerMessage) => edit({ maxFilesPerMessage })}
        />
        <TypedList
          value={draft.allowedExtensions}
          split={parseExtensionList}
          separator=", "
          onChange={(allowedExtensions) => edit({ allowedExtensions })}
        >
          {(typed) => (
            <TextAreaField
              {...typed}
              label={t("허용 확장자")}
              required
              rows={6}
              placeholder="jpg, jpeg, png, pdf, docx, xlsx, zip"
              help={t("쉼표나 줄바꿈으로 구분합니다. 모든 확장자를 허용하려면 * 하나만 입력하세요.")}
            />
          )}
        </TypedList>
      </ConsoleCard>
    </ConsoleForm>
  );
}
