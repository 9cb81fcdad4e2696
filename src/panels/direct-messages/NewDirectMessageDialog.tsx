/*
 * Lets a person choose one or more others and start a conversation with them. The candidates are
 * loaded as one list and filtered here by name; rows, chips and the Enter key all change the same
 * list of chosen ids, which submitting sends on. A second person turns the choice into a group,
 * which brings up the name field and marks the dialog as having something unsaved. The names in
 * the chips are looked up in the loaded list, so only ids are kept in state.
 */
import "./NewDirectMessageDialog.css";
import { useCallback, useDeferredValue, useState } from "react";
import { listDirectMessageCandidates } from "../../api/own-conversations";
import {
  type CreateDirectConversationRequest,
  type DirectParticipant,
  maxDirectParticipants,
  maxDirectTitleLength,
} from "../../contracts/conversations";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { findMeant } from "../../lib/find-meant";
import { Chips } from "../../ui/Chips";
import { Dialog } from "../../ui/Dialog";
import { DialogButtons } from "../../ui/DialogButtons";
import { EmptyState } from "../../ui/EmptyState";
import { Field } from "../../ui/Field";
import { LoadState } from "../../ui/LoadState";
import { LongList } from "../../ui/LongList";
import { PersonRow } from "../../ui/PersonRow";
import { SearchField } from "../../ui/SearchField";
import { TextField } from "../../ui/TextField";
import { useAction } from "../../ui/useAction";
import { useAnswer } from "../../ui/useAnswer";
import { useMissedNames } from "../../ui/useMissedNames";
import { createDirectMessage } from "./direct-messages";

/**
 * The person who starts the conversation counts as well: with a limit of 8, 7 others can be
 * chosen.
 */
const maxOthers = maxDirectParticipants - 1;

/** Begins a conversation with one person or a group, or reopens the one that there is. */
export function NewDirectMessageDialog() {
  const t = useTranslate();
  const core = useCore();
  const close = useDialogClose();
  const [query, setQuery] = useState("");
  const [title, setTitle] = useState("");
  const [chosenIds, setChosenIds] = useState<string[]>([]);
  // Works from the previous ids, so it needs no dependencies and keeps its identity between
  // renders. Adding does not look for duplicates: a caller must not pass true for an id that is
  // chosen already.
  const toggle = useCallback((id: string, isChosen: boolean) => {
    setChosenIds((ids) => (isChosen ? [...ids, id] : ids.filter((other) => other !== id)));
  }, []);

  const people = useAnswer("people", listDirectMessageCandidates);
  // A whole company may stand here, and typing waits for none of it.
  const shownQuery = useDeferredValue(query);
  // Both languages lower letters alike, and without their rules it takes a tenth of the time.
  const wanted = shownQuery.trim().toLowerCase();
  // Stays undefined until the candidates have arrived, which tells loading apart from an empty
  // result. With an empty query everyone matches, since each name includes the empty string.
  const found = people.answer?.filter((one) => one.displayName.toLowerCase().includes(wanted));

  const create = useAction(
    (conversation: CreateDirectConversationRequest) => createDirectMessage(core, conversation),
    () => t("다이렉트 메시지를 만들지 못했습니다."),
  );
  const submit = () => {
    // Submitting checks for an empty choice itself, and does not rely on the disabled button
    // alone.
    if (chosenIds.length === 0) return;
    // Whoever has thought better of a group no longer sees the field.
    const groupName = chosenIds.length > 1 && title.trim();
    // For one person `groupName` is false, and for a blank title an empty string. Spreading either
    // adds nothing, so the request has a title only for a group that was given a name.
    void create.run({ participantUserIds: chosenIds, ...(groupName && { title: groupName }) });
  };
  // Gives an empty string for an id that the loaded list does not hold.
  const nameOf = (id: string) => people.answer?.find((person) => person.id === id)?.displayName ?? "";
  const missed = useMissedNames(chosenIds.map(nameOf));
  // Lets Enter in the search field choose a person without leaving it. What was typed is matched
  // against the people found; without a match, or with the group full, it is reported as missed
  // and the query stays for correcting.
  const chooseMeant = () => {
    const person = found && findMeant(found, query, ({ displayName }) => displayName);
    // A full group still accepts the name of somebody already in it, since that adds no one. With
    // 7 of 7 chosen, an eighth name is a miss and a repeated one is not.
    if (!person || (chosenIds.length === maxOthers && !chosenIds.includes(person.id))) {
      missed.miss(query);
      return;
    }
    // Skipped for a person already chosen, whose id `toggle` would otherwise append a second time.
    if (!chosenIds.includes(person.id)) toggle(person.id, true);
    core.speak(`${t("선택한 구성원")}: ${person.displayName}`);
    // Empties the field for the next name, and with it the filter on the list.
    setQuery("");
  };
  const drawPerson = (person: DirectParticipant) => {
    // Once the group is full the rows of all others are disabled, but chosen ones stay usable so
    // that somebody can be taken out again.
    const isChosen = chosenIds.includes(person.id);
    return (
      <PersonRow
        key={person.id}
        person={person}
        checked={isChosen}
        disabled={!isChosen && chosenIds.length === maxOthers}
        onToggle={toggle}
      />
    );
  };

  return (
    <Dialog
      eyebrow={t("새 대화")}
      title={t("다이렉트 메시지")}
      error={create.error ?? missed.text}
      onSubmit={submit}
      onClose={close}
      footer={
        <DialogButtons
          busy={create.busy}
          busyLabel={t("만드는 중…")}
          disabled={chosenIds.length === 0}
          onCancel={close}
        >
          {t("대화 시작")}
        </DialogButtons>
      }
    >
      <div className="dialog-fields" data-unsaved={chosenIds.length > 1 || undefined}>
        <Field label={t("받는 사람")}>
          {(control) => (
            <SearchField
              {...control}
              autoFocus
              label={t("받는 사람")}
              placeholder={t("이름으로 검색")}
              value={query}
              onChange={setQuery}
              isPending={people.isPending || shownQuery !== query}
              onEnter={chooseMeant}
              found={found?.length}
            />
          )}
        </Field>
        <Chips
          label={t("선택한 구성원")}
          chips={chosenIds.map((id) => ({ id, label: nameOf(id) }))}
          describeRemoval={({ label }) => t(`${label} 선택 해제`, `Remove ${label}`)}
          onRemove={(id) => toggle(id, false)}
        />
        {chosenIds.length > 1 && (
          <TextField
            label={t("그룹 이름")}
            note={t("선택 사항")}
            placeholder={t("예: 디자인 협업")}
            maxLength={maxDirectTitleLength}
            value={title}
            onChange={setTitle}
          />
        )}
        <fieldset className="scroll-list new-direct-message-people">
          <legend className="visually-hidden">{t("구성원")}</legend>
          <LoadState
            data={found}
            error={people.failure && t("구성원 목록을 불러오지 못했습니다.")}
            onRetry={people.reload}
            loading={t("구성원을 불러오는 중…")}
            shape="people"
            empty={
              <EmptyState
                icon="search"
                title={t(wanted ? "검색 결과가 없습니다." : "표시할 구성원이 없습니다.")}
              />
            }
          >
            {(shown) => <LongList rows={shown}>{(part) => part.map(drawPerson)}</LongList>}
          </LoadState>
        </fieldset>
        <p className="new-direct-message-help">
          {t(
            `나를 포함해 최대 ${maxDirectParticipants}명까지 대화할 수 있습니다.`,
            `A conversation can have up to ${maxDirectParticipants} people including you.`,
          )}
        </p>
      </div>
    </Dialog>
  );
}
