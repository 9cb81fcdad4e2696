/*
 * Searches for people on the server, collects a selection and adds it to the channel in one go.
 * Typing changes the query, useRemoteSearch brings pages of candidates, and a tick or the Enter
 * key moves a person into the chosen list, which outlives later searches. Adding may succeed in
 * part: those who got in leave the selection, the rest stay for another try, and the dialog stays
 * open with the error. While adding runs, the selection is locked.
 */
import "./ChannelMemberInviteDialog.css";
import { type UIEvent, useState } from "react";
import { listChannelMemberCandidates } from "../../api/conversations";
import type { Channel, ChannelManagement, ChannelMemberCandidate } from "../../contracts/conversations";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { findMeant } from "../../lib/find-meant";
import { Chips } from "../../ui/Chips";
import { Dialog } from "../../ui/Dialog";
import { DialogButtons } from "../../ui/DialogButtons";
import { LoadFailure } from "../../ui/LoadFailure";
import { MoreRows } from "../../ui/MoreRows";
import { PersonRow } from "../../ui/PersonRow";
import { SearchField } from "../../ui/SearchField";
import { useClosingAction } from "../../ui/useClosingAction";
import { useMissedNames } from "../../ui/useMissedNames";
import { useNamingOnceLeft } from "../../ui/useNamingOnceLeft";
import { useRemoteSearch } from "../../ui/useRemoteSearch";
import { addMembers, getChannelMemberInviteErrorText, isMemberAlready } from "./add-members";

interface ChannelMemberInviteDialogProps {
  channel: Channel;
  /** Gets the channel after the last success, also when others could not be added. */
  onAdded: (answer: ChannelManagement) => void;
}

/** The next page comes before the reader has reached the end. */
const loadAheadPx = 80;

/** Pages may repeat people. */
function dropRepeated(candidates: readonly ChannelMemberCandidate[]): ChannelMemberCandidate[] {
  // The first occurrence wins and the order stays: a, b, a becomes a, b. Set.add returns the set,
  // which is truthy, so a new id passes the filter while being recorded. The rows use the id as
  // their React key, which must be unique.
  const ids = new Set<string>();
  return candidates.filter(({ id }) => !ids.has(id) && ids.add(id));
}

/** Finds people by name or email and adds any number of them to a channel. */
export function ChannelMemberInviteDialog({ channel, onAdded }: ChannelMemberInviteDialogProps) {
  const t = useTranslate();
  const core = useCore();
  const close = useDialogClose();
  const [query, setQuery] = useState("");
  // Whole candidates rather than ids, because the chips still need the names after a new search
  // has replaced the rows. From two people on, the selection is marked as unsaved; a single pick
  // is not.
  const [chosen, setChosen] = useState<readonly ChannelMemberCandidate[]>([]);
  const search = useRemoteSearch(
    query,
    async (text, cursor, signal) => {
      // The signal is passed on so that the search can abort a request it no longer needs.
      const { users, nextCursor } = await listChannelMemberCandidates(channel.id, text, cursor, signal);
      return { rows: users, nextCursor };
    },
    { scope: channel.id },
  );
  // There are no rows before the first answer, which counts as an empty list here.
  const candidates = dropRepeated(search.rows ?? []);
  // True for the first page and for later ones, whereas the search field shows its pending state
  // for the first page alone.
  const isSearching = search.loading !== undefined;
  const missed = useMissedNames(chosen.map(({ displayName }) => displayName));
  // Works on the latest list and not on that of the render, so removals in quick succession do not
  // undo each other.
  const remove = (id: string) => setChosen((people) => people.filter((person) => person.id !== id));

  const chooseMeant = () => {
    // The constant is declared further down. That works because this function runs on a key press,
    // after the render has finished.
    if (add.busy) return;
    const candidate = findMeant(candidates, query, ({ displayName }) => displayName);
    if (!candidate) missed.miss(query);
    // Someone with a membership already is neither chosen nor reported as missed, and the query
    // stays as typed.
    if (!candidate || candidate.membership !== null) return;
    // Naming a person twice adds no second chip, yet the name is spoken and the query cleared just
    // as for the first time.
    if (!chosen.some(({ id }) => id === candidate.id)) setChosen([...chosen, candidate]);
    core.speak(`${t("선택한 구성원")}: ${candidate.displayName}`);
    setQuery("");
  };

  const nameOnceLeft = useNamingOnceLeft(channel.displayName);
  const add = useClosingAction(
    async () => {
      // Say a, b and c are chosen, a gets in, and b fails as a member already. Then a leaves the
      // selection and the rows, b leaves the selection and its row is marked as a member, and c
      // stays chosen.
      const { addedIds, answer, failure } = await addMembers(
        channel.id,
        chosen.map(({ id }) => id),
      );
      // Has to come before the failure is dealt with; otherwise people who did get in would not
      // show up in the channel behind the dialog.
      if (answer) onAdded(answer);
      if (!failure) return;
      // Trying a present member again would fail again, so that person is dropped from the
      // selection. After any other failure this is undefined and the person stays chosen.
      const memberId = isMemberAlready(failure.error) ? failure.userId : undefined;
      // Builds on the selection as it was when adding began, which is sound as long as Enter,
      // chips and rows are blocked during the run.
      setChosen(chosen.filter(({ id }) => !addedIds.includes(id) && id !== memberId));
      search.updateRows((rows) =>
        rows
          .filter(({ id }) => !addedIds.includes(id))
          .map((row) => (row.id === memberId ? { ...row, membership: "member" } : row)),
      );
      // Thrown last, after the selection and rows are up to date, so that the action counts as
      // failed: its text is shown and the dialog does not close.
      throw failure.error;
    },
    (error) => nameOnceLeft(t(getChannelMemberInviteErrorText(error))),
    close,
  );

  function loadAhead({ currentTarget: list }: UIEvent<HTMLElement>) {
    // Measures what is left below the visible part: 1000 high, scrolled by 560 and 400 visible
    // leaves 40, which is under 80, so the next page is due. Scrolled by 500 it leaves 100, and
    // nothing happens.
    const isNearEnd = list.scrollHeight - list.scrollTop - list.clientHeight < loadAheadPx;
    // Without the check for a failure, each further scroll event near the end would repeat the
    // failed request.
    if (isNearEnd && !search.hasMoreFailed) search.loadMore();
  }

  return (
    <Dialog
      busy={add.busy}
      eyebrow={t("구성원 추가")}
      title={t(
        `${channel.displayName}에 새로운 구성원 추가하기`,
        `Add new members to ${channel.displayName}`,
      )}
      error={add.error ?? missed.text}
      onClose={close}
      footer={
        <DialogButtons
          type="button"
          busy={add.busy}
          busyLabel={t("추가 중…")}
          disabled={chosen.length === 0}
          onClick={() => void add.run()}
          onCancel={add.busy ? undefined : close}
        >
          {t("추가")}
        </DialogButtons>
      }
    >
      <div className="channel-member-invite" data-unsaved={chosen.length > 1 || undefined}>
        <SearchField
          autoFocus
          label={t("이름 또는 이메일 검색")}
          value={query}
          onChange={(text) => {
            // An old error from adding takes precedence over the text for missed names, so it has
            // to go once the person types on.
            add.setError(undefined);
            setQuery(text);
          }}
          isPending={search.loading === "first"}
          onEnter={chooseMeant}
          // Below, a line of its own says that there is nobody.
          found={isSearching ? undefined : candidates.length || undefined}
          hasMore={search.nextCursor !== undefined}
        />
        <Chips
          label={t("선택한 구성원")}
          chips={chosen.map(({ id, displayName }) => ({ id, label: displayName }))}
          describeRemoval={({ label }) => t(`${label} 선택 해제`, `Remove ${label}`)}
          disabled={add.busy}
          onRemove={remove}
        />
        <fieldset className="scroll-list channel-member-invite-candidates" onScroll={loadAhead}>
          <legend className="visually-hidden">{t("구성원 추가")}</legend>
          {!search.searchable && (
            <p className="channel-member-invite-hint">{t("이름 또는 이메일을 두 글자 이상 입력하세요.")}</p>
          )}
          <LoadFailure of={search}>{t("추가 가능한 구성원을 불러오지 못했습니다.")}</LoadFailure>
          {search.searchable && candidates.length === 0 && !search.failure && (
            <p className="channel-member-invite-hint" role="status">
              {isSearching ? t("검색 중…") : t("일치하는 사용자가 없습니다.")}
            </p>
          )}
          {candidates.map((candidate) => {
            // Any membership other than null locks the row. Its tag then says that the person was
            // added, which also takes the place of the bot tag.
            const { id, displayName, kind, membership } = candidate;
            return (
              <PersonRow
                key={id}
                person={{ id, displayName }}
                tag={membership ? t("추가됨") : kind === "bot" ? t("봇") : undefined}
                checked={chosen.some((person) => person.id === id)}
                disabled={add.busy || membership !== null}
                onToggle={(_, isChosen) =>
                  isChosen ? setChosen((people) => [...people, candidate]) : remove(id)
                }
              />
            );
          })}
          <MoreRows of={search} busyLabel={t("검색 중…")} />
        </fieldset>
      </div>
    </Dialog>
  );
}
