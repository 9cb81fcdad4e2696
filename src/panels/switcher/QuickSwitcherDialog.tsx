/*
 * Finds a conversation or a person by name and goes there. The bootstrap and the people heard of
 * become entries, the query narrows them to groups and one flat array of options, and the option
 * list reports a choice as an index into that array. People are asked for only once something has
 * been typed, and are kept outside the component, so that a later opening can search the earlier
 * ones while newer are on their way. A conversation opens at once; a person first needs one to be
 * created.
 */
import "./QuickSwitcherDialog.css";
import { useDeferredValue, useMemo, useState } from "react";
import { listDirectMessageCandidates } from "../../api/own-conversations";
import type { DirectParticipant } from "../../contracts/conversations";
import { useCore, useSlice } from "../../core/context";
import { FeatureState, useFeatureState } from "../../core/feature-state";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { openConversation } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { Callout } from "../../ui/Callout";
import { Dialog } from "../../ui/Dialog";
import { EmptyState } from "../../ui/EmptyState";
import { LoadFailure } from "../../ui/LoadFailure";
import { SearchField } from "../../ui/SearchField";
import { useAction } from "../../ui/useAction";
import { useAnswer } from "../../ui/useAnswer";
import { useOptionList } from "../../ui/useOptionList";
import { createDirectMessage } from "../direct-messages/direct-messages";
import { arrangeOptions } from "./arrange-options";
import { listConversationEntries } from "./conversation-entries";
import { type CandidateEntry, isCalled } from "./quick-switcher";
import { SwitcherHints } from "./SwitcherHints";
import { SwitcherList } from "./SwitcherList";

/** Whom one may write to, as the latest opening has heard: nobody waits for thousands of people each time. */
const heard = new FeatureState<{ people?: DirectParticipant[] }>(() => ({}));

/** Takes the person to any conversation by a part of its name. */
export function QuickSwitcherDialog() {
  const t = useTranslate();
  const core = useCore();
  const close = useDialogClose();
  const bootstrap = useSlice(({ team }) => team.bootstrap);
  const conversation = useSlice(({ view }) => view.conversation);
  const [query, setQuery] = useState("");
  const [wasSearched, setSearched] = useState(false);
  // Set while rendering, so React renders again at once with the new value; the check of
  // `wasSearched` keeps this from repeating without end. It is not taken back when the query is
  // cleared, so the people stay in the list of entries. Spaces alone do not count as a search.
  if (query.trim() !== "" && !wasSearched) setSearched(true);
  // The people themselves are read from `heard`; this answer serves only to tell whether the
  // request is pending or has failed.
  const candidates = useAnswer(wasSearched ? "people" : undefined, async () => {
    heard.patch(core, { people: await listDirectMessageCandidates() });
  });
  const known = useFeatureState(heard, ({ people }) => people);
  // The first letter does not wait until they have been looked through.
  const people = useDeferredValue(wasSearched ? known : undefined);

  // The query is left out on purpose: typing arranges the same entries anew and does not build
  // them again from thousands of people.
  const entries = useMemo(
    () => listConversationEntries(core, bootstrap, conversation, people),
    [core, bootstrap, conversation, people],
  );
  // The options are the entries of the groups laid end to end. After a first group of 3, the
  // second has `start` 3, and its first entry is `options[3]`.
  const { groups, options } = useMemo(() => arrangeOptions(entries, query), [entries, query]);
  const [first] = options;
  // With people from an earlier opening and 2 finds, a pending request does not count as loading;
  // with 0 finds it does, since the newer people may include the one who is meant. A failure ends
  // the loading in either case.
  const isLoading =
    wasSearched && !candidates.failure && (!people || (candidates.isPending && options.length === 0));
  // Among the people who are still on their way there may be one who is called as the query says.
  const isPending = isLoading && query.trim() !== "" && !(first && isCalled(first, query));

  // While this runs, `busy` holds back other choices, and the first argument of `running` is the
  // entry whose key marks its option in the list.
  const start = useAction(
    ({ id }: CandidateEntry) => createDirectMessage(core, { participantUserIds: [id] }, close),
    () => t("다이렉트 메시지를 만들지 못했습니다."),
    close,
  );
  function choose(index: number) {
    const entry = options[index];
    // An index beyond the options, as in an empty list, is ignored, and so is a choice made while
    // a conversation is being created.
    if (entry === undefined || start.busy) return;
    // The dialog is not closed here: it stays to show the error if the conversation cannot be
    // created, and `close` is handed to the creation instead.
    if (entry.kind === "candidate") {
      void start.run(entry);
      return;
    }
    close();
    openConversation(core, entry.id, entry.kind);
  }

  // The keys must stand in the order of `options`, because `choose` looks the entry up by the
  // index that the list gives it.
  const list = useOptionList({
    id: "quick-switcher",
    label: t("대화 목록"),
    keys: options.map(({ key }) => key),
    query,
    isPending,
    onChoose: choose,
  });

  return (
    <Dialog
      title={t("대화 찾기")}
      description={t("이름을 입력해 찾고, 방향키로 이동한 다음 Enter로 선택하세요.")}
      onClose={close}
      footer={<SwitcherHints />}
    >
      <div className="quick-switcher">
        <SearchField
          {...list.fieldProps}
          autoFocus
          label={t("채널, 다이렉트 메시지 또는 사용자 찾기")}
          clearLabel={t("검색어 지우기")}
          value={query}
          onChange={setQuery}
          onKeyDown={list.handleKey}
          found={isLoading ? undefined : options.length}
        />
        {start.error && <Callout kind="danger">{start.error}</Callout>}
        <LoadFailure of={candidates}>{t("사용자 검색 범위를 불러오지 못했습니다.")}</LoadFailure>
        <SwitcherList groups={groups} query={query} list={list} startingKey={start.running?.[0].key} />
        {/* Where the people could not be had, nobody knows whether there is one. */}
        {options.length === 0 &&
          (people || !candidates.failure) &&
          (isLoading ? (
            <EmptyState
              icon="search"
              title={t("사용자를 불러오는 중…")}
              text={t("서버의 다이렉트 메시지 정책에 따라 검색합니다.")}
            />
          ) : (
            <EmptyState
              icon="search"
              title={t("일치하는 채널, 다이렉트 메시지 또는 사용자가 없습니다.")}
              text={t("다른 이름이나 키워드로 검색해 보세요.")}
            />
          ))}
      </div>
    </Dialog>
  );
}
