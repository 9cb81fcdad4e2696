/*
 * Lets the person search for people and tick them, while the list of the chosen stays with the
 * caller. The typed query drives a remote search whose rows become checkable lines; Enter, a row's
 * toggle and a chip's removal each end in onChange with a new array. The same limit governs Enter,
 * the rows and the counter below them.
 */
import "./InvitationCandidates.css";
import { useState } from "react";
import { listTeamInvitationCandidates } from "../../api/teams";
import type { InvitationCandidate } from "../../contracts/teams";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { findMeant } from "../../lib/find-meant";
import { Callout } from "../../ui/Callout";
import { Chips } from "../../ui/Chips";
import { LoadFailure } from "../../ui/LoadFailure";
import { PersonRow } from "../../ui/PersonRow";
import { SearchField } from "../../ui/SearchField";
import { useMissedNames } from "../../ui/useMissedNames";
import { useRemoteSearch } from "../../ui/useRemoteSearch";

/**
 * At this number nobody can be added, but a chosen person's row stays enabled so that it can be
 * unticked.
 */
const mostChosen = 50;

interface InvitationCandidatesProps {
  /** In the order of choosing; they stay while others are searched for. */
  chosen: readonly InvitationCandidate[];
  /**
   * Receives the whole new list, not the difference; the given array is never changed in place.
   */
  onChange: (chosen: readonly InvitationCandidate[]) => void;
  /** Grows with each sending: whoever has been invited is found no longer. */
  sentCount: number;
}

/** Finds people of the onboarding space and collects whom to invite. */
export function InvitationCandidates({ chosen, onChange, sentCount }: InvitationCandidatesProps) {
  const t = useTranslate();
  const core = useCore();
  const [query, setQuery] = useState("");
  const { rows, loading, failure, reload, searchable } = useRemoteSearch(
    query,
    async (text) => ({ rows: await listTeamInvitationCandidates(text) }),
    { scope: String(sentCount), keepRows: true },
  );
  const missed = useMissedNames(chosen.map(({ displayName }) => displayName));
  const remove = (id: string) => onChange(chosen.filter(({ userId }) => userId !== id));

  // Enter adds the person whom the query means among the rows now loaded. A success speaks the
  // name and empties the field for the next search; a miss leaves the query standing so that it
  // can be corrected.
  const chooseMeant = () => {
    const candidate = findMeant(rows ?? [], query, ({ displayName }) => displayName);
    // Without a candidate this compares with undefined, which no chosen person's userId equals, so
    // the result is false.
    const isChosen = chosen.some(({ userId }) => userId === candidate?.userId);
    // With 50 chosen, a new match counts as a miss just like no match at all. Someone already
    // chosen passes, since nothing is added.
    if (!candidate || (!isChosen && chosen.length >= mostChosen)) {
      missed.miss(query);
      return;
    }
    // Someone chosen before is not added twice, yet the name is still spoken and the field
    // emptied.
    if (!isChosen) onChange([...chosen, candidate]);
    core.speak(`${t("선택한 사용자")}: ${candidate.displayName}`);
    setQuery("");
  };

  return (
    <>
      <SearchField
        autoFocus
        label={t("온보딩 사용자 검색")}
        placeholder={t("온보딩 사용자의 이름 또는 이메일")}
        value={query}
        onChange={setQuery}
        isPending={loading === "first"}
        onEnter={chooseMeant}
        found={loading ? undefined : rows?.length}
      />
      <Chips
        label={t("선택한 사용자")}
        chips={chosen.map(({ userId, displayName }) => ({ id: userId, label: displayName }))}
        describeRemoval={({ label }) => `${label} · ${t("제거")}`}
        onRemove={remove}
      />
      <fieldset className="scroll-list team-invitation-candidates">
        <legend className="visually-hidden">{t("초대할 사용자")}</legend>
        {rows?.map((candidate) => {
          const { userId, displayName, email } = candidate;
          // Compared by userId and not by object, because a later search brings new objects for
          // the same people.
          const isChosen = chosen.some((one) => one.userId === userId);
          return (
            <PersonRow
              key={userId}
              person={{ id: userId, displayName }}
              detail={email ?? undefined}
              checked={isChosen}
              disabled={!isChosen && chosen.length >= mostChosen}
              onToggle={(id) => (isChosen ? remove(id) : onChange([...chosen, candidate]))}
            />
          );
        })}
        {!searchable && (
          <p className="team-invitation-hint">{t("이름 또는 이메일을 두 글자 이상 입력하세요.")}</p>
        )}
        <LoadFailure of={{ failure, reload }}>{t("사용자를 검색하지 못했습니다.")}</LoadFailure>
        {searchable && !loading && !failure && !rows?.length && (
          <p className="team-invitation-hint">{t("검색 결과 없음")}</p>
        )}
      </fieldset>
      <p className="team-invitation-count" aria-live="polite">
        {`${t("선택", "Selected")} ${chosen.length}/${mostChosen}`}
      </p>
      {missed.text && <Callout kind="danger">{missed.text}</Callout>}
    </>
  );
}
