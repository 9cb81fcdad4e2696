/*
 * Draws the form for an event draft and reports each change to its owner; it holds no state
 * itself. Whether the draft has an event id decides its shape. A new event offers calendar,
 * description, attendees and invitations, while an existing one has its calendar fixed and can
 * change only title, times and place.
 */
import type { CalendarConnection } from "../../../contracts/ai/calendar";
import {
  maxEventDescriptionLength,
  maxEventPlaceLength,
  maxEventTitleLength,
} from "../../../contracts/ai/calendar-operations";
import { useTranslate } from "../../../language/useTranslate";
import { CheckRow } from "../../../ui/CheckRow";
import { DateField } from "../../../ui/DateField";
import { SelectField } from "../../../ui/SelectField";
import { TextAreaField } from "../../../ui/TextAreaField";
import { TextField } from "../../../ui/TextField";
import { providerNames } from "./CalendarConnections";
import type { EventDraft } from "./event-draft";

interface EventFieldsProps {
  /**
   * Start and end are plain wall-clock values from datetime-local fields and name no zone;
   * EventEditor supplies the time zone when it builds the operation. Attendees are kept as the
   * text that was typed, commas and line breaks included.
   */
  draft: EventDraft;
  /**
   * Fills the calendar options, with the email beside the provider's name. Each option's value is
   * the provider alone, so the list must hold at most one connection per provider for the choice
   * to be unambiguous.
   */
  connections: readonly CalendarConnection[];
  /**
   * Gets only the fields that changed, as in a title alone, and the owner has to merge them into
   * the draft. Passing the result on as the whole draft would lose the other fields.
   */
  onChange: (change: Partial<EventDraft>) => void;
}

export function EventFields({ draft, connections, onChange }: EventFieldsProps) {
  const t = useTranslate();
  // Taken from the draft and not from a prop, so the form and the operation built from the draft
  // go by the same event id.
  const isNew = draft.eventId === undefined;
  return (
    <>
      <SelectField
        label={t("캘린더")}
        options={connections.map(({ provider, email }) => ({
          value: provider,
          label: `${providerNames[provider]} · ${email}`,
        }))}
        value={draft.provider}
        disabled={!isNew}
        onChange={(provider) => onChange({ provider })}
      />
      <TextField
        label={t("제목", "Title")}
        autoFocus
        maxLength={maxEventTitleLength}
        value={draft.title}
        onChange={(title) => onChange({ title })}
      />
      <DateField
        label={t("시작")}
        type="datetime-local"
        value={draft.startAt}
        onChange={(startAt) => onChange({ startAt })}
      />
      <DateField
        label={t("종료")}
        type="datetime-local"
        value={draft.endAt}
        onChange={(endAt) => onChange({ endAt })}
      />
      <TextField
        label={t("장소")}
        maxLength={maxEventPlaceLength}
        value={draft.location}
        onChange={(location) => onChange({ location })}
      />
      {isNew ? (
        <>
          <TextAreaField
            label={t("설명")}
            rows={3}
            maxLength={maxEventDescriptionLength}
            value={draft.description}
            onChange={(description) => onChange({ description })}
          />
          <TextAreaField
            label={t("참석자 이메일")}
            rows={2}
            placeholder={t("쉼표 또는 줄바꿈으로 최대 100명")}
            value={draft.attendees}
            onChange={(attendees) => onChange({ attendees })}
          />
          <CheckRow
            title={t("참석자에게 초대 알림 발송")}
            checked={draft.sendInvitations}
            onToggle={() => onChange({ sendInvitations: !draft.sendInvitations })}
          />
        </>
      ) : (
        <p className="today-form-note">
          {t("기존 설명과 참석자는 유지됩니다. 이 화면에서는 제목·시간·장소만 변경합니다.")}
        </p>
      )}
    </>
  );
}
