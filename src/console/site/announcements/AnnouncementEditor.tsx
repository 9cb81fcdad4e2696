/*
 * Writes a new announcement or edits a stored one, with previews, a schedule, colours and
 * attachments. `useOpenedAnnouncement` holds the announcement as last known and passes results on
 * to `onSaved`, while `useConsoleDraft` holds what is being typed. Saving and archiving go through
 * `change`, attaching and removing files through `changeAttachments`. Text and settings wait for
 * the form to be submitted, but attachments are changed at once and therefore need an announcement
 * that has been saved before.
 */
import "./AnnouncementEditor.css";
import { useEffect, useEffectEvent, useState } from "react";
import { Making } from "../../../api/unanswered";
import {
  type Announcement,
  maxAnnouncementAttachments,
  maxAnnouncementOrder,
  maxAnnouncementTitleLength,
} from "../../../contracts/announcements";
import type { AnnouncementResult } from "../../../contracts/console/announcements";
import { toShownName } from "../../../contracts/fields";
import { useTranslate } from "../../../language/useTranslate";
import { formatDeviceDateTimeInput, parseDeviceDateTimeInput } from "../../../lib/device-date-time";
import { ActionButton } from "../../../ui/ActionButton";
import { Button } from "../../../ui/Button";
import { CheckRow } from "../../../ui/CheckRow";
import { DateField } from "../../../ui/DateField";
import { SelectField } from "../../../ui/SelectField";
import { TextField } from "../../../ui/TextField";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { describeConsoleFailure, type FailureTexts, getHttpErrorCode } from "../../frame/console-texts";
import { NumberField } from "../../frame/NumberField";
import { submitAtEnter } from "../../frame/submit-at-enter";
import { useConsoleDraft } from "../../frame/useConsoleDraft";
import { useFormAction } from "../../frame/useFormAction";
import { AnnouncementAttachments } from "./AnnouncementAttachments";
import { AnnouncementColorField } from "./AnnouncementColorField";
import { AnnouncementBannerPreview, AnnouncementTextPreview } from "./AnnouncementPreview";
import { AnnouncementTextField } from "./AnnouncementTextField";
import {
  applyAnnouncementBackground,
  defaultAnnouncementFields,
  isScheduleValid,
  measureContrast,
  toAnnouncementFields,
} from "./announcement-form";
import { attachFiles } from "./attach-files";
import { ContrastStatus } from "./ContrastStatus";
import { archiveAnnouncement, attachFile, removeFile, saveAnnouncement } from "./change-announcement";
import { useOpenedAnnouncement } from "./useOpenedAnnouncement";

interface AnnouncementEditorProps {
  /** Without one a new announcement is written. */
  opened: Announcement | undefined;
  /**
   * Called with the announcement and the board. The board page answers with a new `opened` under
   * the same key, so this editor stays mounted.
   */
  onSaved: (result: AnnouncementResult) => void;
  /** Somebody else has changed the announcement meanwhile. */
  onConflict: () => void;
}

const conflictCode = "ANNOUNCEMENT_REVISION_CONFLICT";
/**
 * The key is computed from the constant, so the code compared in `describeFailure` and the one
 * that has a text cannot drift apart.
 */
const conflict = { [conflictCode]: "다른 관리자가 먼저 수정했습니다. 목록에서 다시 열어 주세요." } as const;

export function AnnouncementEditor({ opened, onSaved, onConflict }: AnnouncementEditorProps) {
  const t = useTranslate();
  const { announcement, change, changeAttachments, renew } = useOpenedAnnouncement(opened, onSaved);
  // Made once by the state initialiser and kept as long as the editor is mounted, so repeated
  // saves of the same new announcement share it. Created in the render itself, it would be a new
  // one each time. Another opening mounts another editor and gets its own.
  const [saving] = useState(() => new Making<AnnouncementResult>());
  // Besides wording the failure it tells the parent about a conflict, which makes the board page
  // reload its list. All four actions pass through here, so a conflict is reported whichever of
  // them meets it.
  const describeFailure = (failure: unknown, texts: FailureTexts) => {
    if (getHttpErrorCode(failure) === conflictCode) onConflict();
    return describeConsoleFailure(t, failure, texts);
  };
  // Follows the announcement: the defaults until the first save, the stored fields afterwards.
  const stored = announcement ? toAnnouncementFields(announcement) : defaultAnnouncementFields;
  const form = useConsoleDraft({
    stored,
    // The server refuses what was written over an older revision.
    read: async () => stored,
    // `known` is handed in by `change` and not taken from this render. Together with `saving` it
    // is what `saveAnnouncement` gets besides the typed fields.
    save: (fields) => change((known) => saveAnnouncement(saving, fields, known)),
    saved: t(announcement ? "공지 내용을 저장했습니다." : "새 공지를 만들었습니다."),
    describeFailure: (failure) =>
      describeFailure(failure, { codes: conflict, otherwise: "공지를 저장하지 못했습니다." }),
  });
  // An effect event, so it sees the form as it is when a newer version comes in, without making
  // the form's state a reason to run the effect again.
  const adoptNewest = useEffectEvent((newest: Announcement) => {
    // Whoever writes already hears of it when they save.
    if (!form.isChanged && !form.busy) renew(newest);
  });
  // The parent replaces `opened` without mounting the editor anew, when it has found a higher
  // revision for instance. This is how that version gets in here. A new announcement has none and
  // is skipped.
  useEffect(() => {
    if (opened) adoptNewest(opened);
  }, [opened]);
  const archiving = useFormAction(
    form,
    async (archived: Announcement) => {
      // `known` can be undefined as far as its type goes; then the announcement whose button was
      // pressed is archived.
      await change((known = archived) => archiveAnnouncement(known));
      return t("공지를 보관했습니다.");
    },
    (failure) => describeFailure(failure, { codes: conflict, otherwise: "공지를 보관하지 못했습니다." }),
  );
  // Used twice: for the files one by one in `attachFiles` and for the action as a whole, so both
  // speak of a failure in the same words.
  const describeUnattached = (failure: unknown) =>
    describeFailure(failure, { showsMessage: true, otherwise: "첨부 파일을 등록하지 못했습니다." });
  const attaching = useFormAction(
    form,
    async (before: Announcement, files: readonly File[]) => {
      // Takes only as many files as there is room for, in the order chosen. Were the maximum 10,
      // with 8 attached and 5 chosen, the first 2 are taken and the other 3 are named in the
      // message at the end.
      const taken = files.slice(0, maxAnnouncementAttachments - before.attachments.length);
      // Each file is a change of its own and goes through `changeAttachments` separately, so one
      // that is done is taken in without waiting for the others.
      const attach = (file: File) => changeAttachments(() => attachFile(before, file));
      await attachFiles(taken, attach, describeUnattached);
      const text = t(`${taken.length}개 첨부 파일을 등록했습니다.`, `Attached files: ${taken.length}`);
      // Everything chosen had room, so there is nobody to tell about files left out.
      if (taken.length === files.length) return text;
      const left = files.slice(taken.length).map(({ name }) => toShownName(name));
      const most = maxAnnouncementAttachments;
      return `${text} ${t(`최대 ${most}개여서 등록하지 못한 파일`, `Left out, as ${most} is the most`)}: ${left.join(", ")}`;
    },
    describeUnattached,
  );
  const removing = useFormAction(
    form,
    async (id: string, attachmentId: string) => {
      // Takes the announcement's id and not its fields, so a draft with unsaved text is neither
      // sent nor needed for this.
      await changeAttachments(() => removeFile(id, attachmentId));
      return t("첨부 파일을 삭제했습니다.");
    },
    (failure) =>
      describeFailure(failure, { showsMessage: true, otherwise: "첨부 파일을 삭제하지 못했습니다." }),
  );

  const { draft, edit } = form;
  // False for a new announcement too. An archived one loses the archive button, and its state is
  // offered as an option only then, so that the select can show it but nobody can choose it for
  // others.
  const isArchived = announcement?.publicationState === "archived";
  // Judged from the draft on every render, so the end field turns invalid and explains itself
  // while the dates are being changed.
  const isScheduled = isScheduleValid(draft);
  // Attachments are left out on purpose of this flag's use: it disables archiving and saving,
  // while attaching and removing disable just their own controls.
  const isBusy = form.busy || archiving.running !== undefined;
  // Trimmed because the `required` of the fields is satisfied by spaces alone.
  const isComplete = draft.title.trim() !== "" && draft.text.trim() !== "";
  // Colours that cannot be measured give no result, and `=== true` counts that as unreadable. So a
  // half-typed colour such as "#12" blocks saving just like a poor contrast.
  const maySave = isComplete && isScheduled && measureContrast(draft)?.isReadable === true;

  return (
    <ConsoleCard
      title={t(announcement ? "공지 수정" : "새 공지")}
      description={
        announcement ? `${t("버전")} ${announcement.revision}` : t("먼저 임시 저장할 수 있습니다.")
      }
      headerEnd={
        announcement &&
        !isArchived && (
          <Button
            kind="danger"
            icon="trash"
            disabled={isBusy}
            onClick={() => void archiving.run(announcement)}
          >
            {t("보관")}
          </Button>
        )
      }
    >
      <form
        className="console-card-form"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load the page anew.
          event.preventDefault();
          // Checks again what disables the button, with one difference: a running save does not
          // stop a submit here, it is passed on to `form.submit`. While the announcement is being
          // archived, a submit is dropped.
          if (maySave && archiving.running === undefined) form.submit();
        }}
        onKeyDown={form.busy ? submitAtEnter : undefined}
      >
        <AnnouncementBannerPreview draft={draft} />
        <TextField
          autoFocus={!opened}
          label={t("공지 제목")}
          required
          maxLength={maxAnnouncementTitleLength}
          counted
          value={draft.title}
          onChange={(title) => edit({ title })}
        />
        <AnnouncementTextField required value={draft.text} onChange={(text) => edit({ text })} />
        <div className="announcement-editor-pair">
          <SelectField
            label={t("게시 상태")}
            options={[
              { value: "draft", label: t("임시 저장") },
              { value: "published", label: t("게시", "Publish") },
              ...(isArchived ? [{ value: "archived", label: t("보관됨") } as const] : []),
            ]}
            value={draft.publicationState}
            onChange={(publicationState) => edit({ publicationState })}
          />
          <NumberField
            label={t("롤링 순서")}
            help={t("숫자가 작을수록 먼저 표시됩니다.")}
            min={-10_000}
            max={maxAnnouncementOrder}
            value={draft.displayOrder}
            onChange={(displayOrder) => edit({ displayOrder })}
          />
          <DateField
            type="datetime-local"
            label={t("게시 시작")}
            value={formatDeviceDateTimeInput(draft.startsAt)}
            onChange={(value) => edit({ startsAt: parseDeviceDateTimeInput(value) })}
          />
          <DateField
            type="datetime-local"
            label={t("게시 종료")}
            aria-invalid={!isScheduled}
            help={isScheduled ? undefined : t("종료 시간은 시작 시간 이후여야 합니다.")}
            value={formatDeviceDateTimeInput(draft.endsAt)}
            onChange={(value) => edit({ endsAt: parseDeviceDateTimeInput(value) })}
          />
          <AnnouncementColorField
            label={t("배경색")}
            value={draft.backgroundColor}
            onChange={(color) => edit(applyAnnouncementBackground(draft.textColor, color))}
          />
          <AnnouncementColorField
            label={t("글자색")}
            value={draft.textColor}
            onChange={(textColor) => edit({ textColor })}
          />
        </div>
        <ContrastStatus colors={draft} />
        <CheckRow
          title={t("사용자가 이 공지를 닫을 수 있도록 허용")}
          detail={t("수정된 공지는 사용자에게 다시 표시됩니다.")}
          checked={draft.allowDismissal}
          onToggle={() => edit({ allowDismissal: !draft.allowDismissal })}
        />
        {announcement && (
          <AnnouncementAttachments
            attachments={announcement.attachments}
            busy={attaching.running !== undefined || removing.running !== undefined}
            onAttach={(files) => void attaching.run(announcement, files)}
            onRemove={(attachmentId) => void removing.run(announcement.id, attachmentId)}
          />
        )}
        <AnnouncementTextPreview draft={draft} />
        <footer className="announcement-editor-end">
          {form.error ? <p role="alert">{form.error}</p> : <p role="status">{form.success}</p>}
          <ActionButton
            type="submit"
            kind="primary"
            busy={form.busy}
            busyLabel={t("저장 중…")}
            disabled={!maySave || isBusy}
          >
            {t(announcement ? "변경사항 저장" : "공지 만들기")}
          </ActionButton>
        </footer>
      </form>
    </ConsoleCard>
  );
}
