/*
 * Lets an administrator edit the one global banner, with previews and its attached files. Text,
 * colours and switches live in a draft that goes to the server on submit, while files are uploaded
 * and removed at once, outside the draft. Both ways end in `onSaved` with the banner the server
 * answered. The parent has to pass that banner back in, because the stored values and the
 * attachment list are read from the `banner` prop.
 */
import {
  deleteAdminAnnouncementBannerAttachment,
  updateAdminAnnouncementBanner,
  uploadAdminAnnouncementBannerAttachment,
} from "../../../api/console/announcements";
import { type AnnouncementBanner, maxAnnouncementTitleLength } from "../../../contracts/announcements";
import { useTranslate } from "../../../language/useTranslate";
import { CheckRow } from "../../../ui/CheckRow";
import { SwitchRow } from "../../../ui/SwitchRow";
import { TextField } from "../../../ui/TextField";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleForm } from "../../frame/ConsoleForm";
import { describeConsoleFailure } from "../../frame/console-texts";
import { useConsoleDraft } from "../../frame/useConsoleDraft";
import { useFormAction } from "../../frame/useFormAction";
import { AnnouncementAttachments } from "./AnnouncementAttachments";
import { AnnouncementColorField } from "./AnnouncementColorField";
import { AnnouncementBannerPreview, AnnouncementTextPreview } from "./AnnouncementPreview";
import { AnnouncementTextField } from "./AnnouncementTextField";
import { measureContrast } from "./announcement-form";
import { attachFiles } from "./attach-files";
import { ContrastStatus } from "./ContrastStatus";

interface LegacyAnnouncementBannerPageProps {
  banner: AnnouncementBanner;
  /**
   * Called after a save, after a removal and after each uploaded file, so one choice of three
   * files can call it three times.
   */
  onSaved: (banner: AnnouncementBanner) => void;
}

/**
 * Keeps what the form edits, which is also what a save sends. An upload that changes only the
 * attachments, revision and time therefore leaves these fields equal to what they were.
 */
function toLegacyBannerForm({
  revision: _revision,
  updatedAt: _updatedAt,
  attachments: _attachments,
  ...fields
}: AnnouncementBanner) {
  return fields;
}

/** The single banner of servers that have no announcement board. No section leads here. */
export function LegacyAnnouncementBannerPage({ banner, onSaved }: LegacyAnnouncementBannerPageProps) {
  const t = useTranslate();
  const form = useConsoleDraft({
    stored: toLegacyBannerForm(banner),
    // The page that shows this one knows of each change.
    read: async () => toLegacyBannerForm(banner),
    save: async (draft) => onSaved(await updateAdminAnnouncementBanner(draft)),
    saved: t("공지 배너 설정을 저장했습니다."),
    // The failure itself is not looked at here, so each failed save gives the same sentence,
    // unlike the file actions below.
    describeFailure: () => t("공지 배너 설정을 저장하지 못했습니다."),
  });
  // Serves at two levels: attachFiles puts its words behind the name of each file that failed, and
  // the action as a whole uses it for the Objection that attachFiles throws with those complaints
  // joined.
  const describeUnattached = (failure: unknown) =>
    describeConsoleFailure(t, failure, {
      showsMessage: true,
      otherwise: "첨부 파일을 등록하지 못했습니다.",
    });
  const attaching = useFormAction(
    form,
    async (files: readonly File[]) => {
      // Each file that has arrived is shown, whatever becomes of the next.
      const attach = async (file: File) =>
        onSaved((await uploadAdminAnnouncementBannerAttachment(file)).banner);
      // Throws once it is through if a file is missing, so the message below is reached only when
      // all have arrived and its count is right. With three files of which the second is refused,
      // the first and third are attached and shown, yet the action fails.
      await attachFiles(files, attach, describeUnattached);
      return t(`${files.length}개 첨부 파일을 등록했습니다.`, `Attached files: ${files.length}`);
    },
    describeUnattached,
  );
  const removing = useFormAction(
    form,
    async (attachmentId: string) => {
      // The list on the page changes only through the banner in this answer; nothing is taken out
      // of it locally.
      onSaved((await deleteAdminAnnouncementBannerAttachment(attachmentId)).banner);
      return t("첨부 파일을 삭제했습니다.");
    },
    (failure) =>
      describeConsoleFailure(t, failure, {
        showsMessage: true,
        otherwise: "첨부 파일을 삭제하지 못했습니다.",
      }),
  );
  // Each control hands `edit` its own field alone, and the previews, the contrast and the submit
  // check all read the same `draft`, so they follow every keystroke before anything is saved.
  const { draft, edit } = form;
  // A banner that is off may be stored without title or text; one that is on needs both, and
  // blanks count as empty. The contrast is checked apart from this on the submit button, so an
  // unreadable pair blocks saving even while the banner is off.
  const isComplete = !draft.enabled || (draft.title.trim() !== "" && draft.text.trim() !== "");
  // Files get an `obstacle` as long as the draft has unsaved changes. `busy` covers attaching and
  // removing together, since both replace the same banner.
  return (
    <ConsoleForm
      section="announcement-banner"
      description={t("모든 팀과 채널의 상단에 중요한 조직 공지를 표시합니다.")}
      form={form}
      submitLabel={t("변경사항 저장")}
      disabled={!isComplete || !measureContrast(draft)?.isReadable}
    >
      <ConsoleCard>
        <SwitchRow
          title={t("전역 공지")}
          description={t("저장 즉시 현재 접속 중인 모든 사용자에게 반영됩니다.")}
          state={t(draft.enabled ? "활성화" : "비활성화")}
          checked={draft.enabled}
          onChange={(enabled) => edit({ enabled })}
        />
        <AnnouncementBannerPreview draft={draft} />
        <AnnouncementTextPreview draft={draft} />
        <TextField
          label={t("공지 제목")}
          help={t("상단 공지 배너에는 이 제목만 표시됩니다.")}
          placeholder={t("상단 배너에 표시할 제목을 입력하세요.")}
          required={draft.enabled}
          maxLength={maxAnnouncementTitleLength}
          counted
          value={draft.title}
          onChange={(title) => edit({ title })}
        />
        <AnnouncementTextField
          placeholder={t("공지 모달에 표시할 상세 내용을 입력하세요.")}
          required={draft.enabled}
          value={draft.text}
          onChange={(text) => edit({ text })}
        />
        <AnnouncementAttachments
          attachments={banner.attachments}
          busy={attaching.running !== undefined || removing.running !== undefined}
          obstacle={form.isChanged ? t("공지 내용을 먼저 저장한 뒤 파일을 첨부하세요.") : undefined}
          onAttach={(files) => void attaching.run(files)}
          onRemove={(attachmentId) => void removing.run(attachmentId)}
        />
        <AnnouncementColorField
          label={t("배경색")}
          value={draft.backgroundColor}
          onChange={(backgroundColor) => edit({ backgroundColor })}
        />
        <AnnouncementColorField
          label={t("글자색")}
          value={draft.textColor}
          onChange={(textColor) => edit({ textColor })}
        />
        <ContrastStatus colors={draft} />
        <CheckRow
          title={t("사용자가 배너를 닫을 수 있도록 허용")}
          detail={t("닫은 배너는 공지가 수정될 때까지 다시 표시되지 않습니다.")}
          checked={draft.allowDismissal}
          onToggle={() => edit({ allowDismissal: !draft.allowDismissal })}
        />
      </ConsoleCard>
    </ConsoleForm>
  );
}
