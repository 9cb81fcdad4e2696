/*
 * Draws the form for a slash command, both for a new one and for one being changed, and defines
 * the draft that it edits. The form keeps no state: the owner passes the draft in, gets each
 * change as a partial through onChange, and receives a trimmed copy through onSave. Together with
 * emptyCommand and toCommandDraft, which supply the two possible starting points, this lets the
 * owner swap the whole content at once.
 */
import type { SlashCommand } from "../../contracts/console/slash-commands";
import { maxAddressLength } from "../../contracts/fields";
import {
  maxCommandDescriptionLength,
  maxCommandHintLength,
  maxCommandTitleLength,
  maxTriggerLength,
} from "../../contracts/slash-commands";
import { useTranslate } from "../../language/useTranslate";
import { ActionButton } from "../../ui/ActionButton";
import { Button } from "../../ui/Button";
import { SwitchRow } from "../../ui/SwitchRow";
import { TextField } from "../../ui/TextField";
import { ConsoleCard } from "../frame/ConsoleCard";

/**
 * The part of a command that people write themselves. The id and the enabled flag are left out, so
 * code that updates a stored command has to take these from the command itself.
 */
export type CommandDraft = Pick<
  SlashCommand,
  | "title"
  | "description"
  | "trigger"
  | "requestUrl"
  | "autocompleteHint"
  | "allowInChannels"
  | "allowInDirectMessages"
>;

/**
 * Both places of use start switched on, because the submit button is disabled when neither is
 * allowed.
 */
export const emptyCommand: CommandDraft = {
  title: "",
  description: "",
  trigger: "",
  requestUrl: "",
  autocompleteHint: "",
  allowInChannels: true,
  allowInDirectMessages: true,
};

/**
 * Picks the fields by name and does not spread the command, since a spread would carry the id, the
 * enabled flag and whatever else a stored command holds into the draft without a type error.
 */
export function toCommandDraft(command: SlashCommand): CommandDraft {
  const { title, description, trigger, requestUrl, autocompleteHint } = command;
  const { allowInChannels, allowInDirectMessages } = command;
  return {
    title,
    description,
    trigger,
    requestUrl,
    autocompleteHint,
    allowInChannels,
    allowInDirectMessages,
  };
}

interface SlashCommandFormProps {
  draft: CommandDraft;
  /**
   * Changes the title and the label of the submit button, and adds the button for cancelling. The
   * fields are the same either way.
   */
  isEditing: boolean;
  /**
   * Blocks the submit button only; the fields can still be filled in.
   */
  disabled: boolean;
  /**
   * Marks the form with data-unsaved as well as making the button busy.
   */
  busy: boolean;
  /**
   * Gets just the field that changed, so the owner must merge it into its newest draft and not
   * replace the draft with it.
   */
  onChange: (change: Partial<CommandDraft>) => void;
  onCancel: () => void;
  onSave: (command: CommandDraft) => void;
}

/** What a command is called, and who answers it. */
export function SlashCommandForm({
  draft,
  isEditing,
  disabled,
  busy,
  onChange,
  onCancel,
  onSave,
}: SlashCommandFormProps) {
  const t = useTranslate();
  return (
    <ConsoleCard title={t(isEditing ? "사용자 정의 명령어 수정" : "사용자 정의 명령어 추가")}>
      <form
        className="console-card-form"
        data-unsaved={busy || undefined}
        onSubmit={(event) => {
          event.preventDefault();
          // Trimming waits until submission, because doing it at each key press would swallow a
          // space typed between two words. The draft on screen keeps its outer spaces; " deploy "
          // is handed over as "deploy". The two switches come through the spread unchanged.
          onSave({
            ...draft,
            title: draft.title.trim(),
            description: draft.description.trim(),
            trigger: draft.trigger.trim(),
            requestUrl: draft.requestUrl.trim(),
            autocompleteHint: draft.autocompleteHint.trim(),
          });
        }}
      >
        <TextField
          label={t("표시 이름")}
          required
          maxLength={maxCommandTitleLength}
          value={draft.title}
          onChange={(title) => onChange({ title })}
        />
        <TextField
          label={t("명령어")}
          required
          maxLength={maxTriggerLength}
          placeholder="deploy"
          help={t("/ 없이 입력합니다. 제품에 포함된 기본 명령어 이름은 예약되어 있습니다.")}
          value={draft.trigger}
          onChange={(trigger) => onChange({ trigger })}
        />
        <TextField
          type="url"
          label={t("요청 주소")}
          required
          maxLength={maxAddressLength}
          placeholder="https://tools.haeon.example/commands/deploy"
          help={t("명령어, 사용자, 대화 정보가 form-urlencoded POST로 전송됩니다.")}
          value={draft.requestUrl}
          onChange={(requestUrl) => onChange({ requestUrl })}
        />
        <TextField
          label={t("사용 안내")}
          maxLength={maxCommandHintLength}
          placeholder={t("[환경] [버전]")}
          value={draft.autocompleteHint}
          onChange={(autocompleteHint) => onChange({ autocompleteHint })}
        />
        <TextField
          label={t("설명")}
          maxLength={maxCommandDescriptionLength}
          value={draft.description}
          onChange={(description) => onChange({ description })}
        />
        <div>
          <SwitchRow
            title={t("채널에서 사용")}
            checked={draft.allowInChannels}
            onChange={(allowInChannels) => onChange({ allowInChannels })}
          />
          <SwitchRow
            title={t("다이렉트 메시지에서 사용")}
            checked={draft.allowInDirectMessages}
            onChange={(allowInDirectMessages) => onChange({ allowInDirectMessages })}
          />
        </div>
        <div className="console-buttons">
          {isEditing && <Button onClick={onCancel}>{t("취소")}</Button>}
          <ActionButton
            type="submit"
            kind="primary"
            busy={busy}
            busyLabel={t("저장 중…")}
            disabled={disabled || (!draft.allowInChannels && !draft.allowInDirectMessages)}
          >
            {t(isEditing ? "변경사항 저장" : "명령어 만들기")}
          </ActionButton>
        </div>
      </form>
    </ConsoleCard>
  );
}
