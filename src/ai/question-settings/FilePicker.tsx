/*
 * Searches the attachments of the current place and lets the person take some of them for the next
 * answer. Typing only changes the query; submitting the form freezes query, place and period into
 * one FileSearch, and useAnswer fetches the results for that. Chosen files live in
 * questionSettings and not here, so they outlast a new search and show as chips above the field.
 * Chips and result rows both change them through toggleFile.
 */
import { maxSearchLength } from "../../contracts/search";
import "./FilePicker.css";
import { useState } from "react";
import { searchAiAssistantFiles } from "../../api/ai/assistant";
import { type AssistantScope, maxQuestionFiles } from "../../contracts/ai/assistant";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { ActionButton } from "../../ui/ActionButton";
import { CheckRow } from "../../ui/CheckRow";
import { Chips } from "../../ui/Chips";
import { SearchField } from "../../ui/SearchField";
import { useAnswer } from "../../ui/useAnswer";
import type { AssistantPeriod } from "../dates/period";
import { questions } from "../questions/question-state";
import { useAssistantScope } from "../scope";
import { chooseFiles, getValidPeriod, questionSettings, toggleFile } from "./settings";

/**
 * Counted after trimming, so " a " is one letter and can't be searched for.
 */
const fewestLetters = 2;

/**
 * Everything that one request depends on, fixed at the moment of submitting. Later changes to the
 * query or the period leave a running search and its results alone.
 */
interface FileSearch {
  /** The place that was searched: nothing found there may be chosen in another one. */
  readonly place: string;
  readonly conversationId: string;
  readonly scope: AssistantScope;
  readonly q: string;
  readonly period: AssistantPeriod;
}

/** Finds attached files and takes some of them for the next answer. */
export function FilePicker({ isBusy }: { isBusy: boolean }) {
  const t = useTranslate();
  const core = useCore();
  const files = useFeatureState(questionSettings, (state) => state.files);
  const conversationId = useFeatureState(questions, (state) => state.conversationId);
  const scope = useAssistantScope();
  // Built like the key that the panel hands to dropOtherFiles: a change of conversation or of
  // scope makes another place.
  const place = `${conversationId} ${scope}`;
  const [query, setQuery] = useState("");
  const [search, setSearch] = useState<FileSearch>();
  // A search from another place counts as none, so its results vanish in the very render in which
  // the place changes, with no effect needed to clear them.
  const asked = search?.place === place ? search : undefined;
  // The key is the content of the search as text. A new object with the same content gives the
  // same key, which is why begin also has to call reload.
  const found = useAnswer(asked && JSON.stringify(asked), async (signal) => {
    // Narrows the type for the lines below, and stands for having found nothing when nothing was
    // asked.
    if (asked === undefined) return [];
    const { from, to } = asked.period;
    const request = { q: asked.q, from, to, scope: asked.scope, limit: 10 };
    return (await searchAiAssistantFiles(asked.conversationId, request, signal)).results;
  });

  const q = query.trim();
  // Whoever has corrected a word meanwhile does not wait for what it would have found.
  const isSearching = found.isPending && asked?.q === q;
  const begin = () => {
    // Worked out only now, with the trimmed query, so the search takes the period as it is set
    // when the person submits.
    const period = getValidPeriod(core, q);
    // Any one of these ends the attempt quietly: too few letters, the same search still on its
    // way, no valid period, or no conversation to search in.
    if (q.length < fewestLetters || isSearching || !period || conversationId === undefined) return;
    setSearch({ place, conversationId, scope, q, period });
    // The same search may bring something else by now, or have failed.
    found.reload();
  };
  // Goes by the attachment alone. One file found at two locations makes two rows, and both are
  // checked once either is chosen. When the limit is reached, unchosen rows are locked but chosen
  // ones stay free, so that room can be made again.
  const isChosen = (id: string) => files.some(({ attachment }) => attachment.id === id);
  return (
    <div className="ai-file-picker">
      {files.length === 0 ? (
        <p className="ai-settings-note">{t(...chooseFiles)}</p>
      ) : (
        <Chips
          label={t("선택한 파일")}
          chips={files.map(({ attachment }) => ({ id: attachment.id, label: attachment.fileName }))}
          describeRemoval={({ label }) => `${t("선택 해제")}: ${label}`}
          disabled={isBusy}
          onRemove={(id) => {
            // The chip knows only the id, while toggleFile takes the whole file. As the file is
            // among the chosen ones, toggling takes it out.
            const file = files.find(({ attachment }) => attachment.id === id);
            if (file) toggleFile(core, file);
          }}
        />
      )}
      <form
        className="ai-file-search"
        onSubmit={(event) => {
          // Keeps the browser from sending the form itself, which would load the page anew.
          event.preventDefault();
          begin();
        }}
      >
        <SearchField
          label={t("파일명 또는 내용 검색")}
          value={query}
          onChange={setQuery}
          maxLength={maxSearchLength}
          disabled={isBusy}
          // Below, a line of its own says that there is nothing.
          found={found.isPending ? undefined : found.answer?.length || undefined}
        />
        <ActionButton
          type="submit"
          busy={isSearching}
          busyLabel={t("검색 중…")}
          disabled={isBusy || q.length < fewestLetters}
        >
          {t("검색")}
        </ActionButton>
      </form>
      {found.failure && (
        <p className="ai-settings-note" role="status">
          {describeRefusal(found.failure.error, t("첨부 문서를 검색하지 못했습니다."))}
        </p>
      )}
      {found.answer?.length === 0 && !found.isPending && asked?.q === q && (
        <p className="ai-settings-note" role="status">
          {t("검색 조건과 일치하는 색인 문서가 없습니다.")}
        </p>
      )}
      {found.answer !== undefined && found.answer.length > 0 && (
        <fieldset>
          <legend className="visually-hidden">{t("파일 검색 결과")}</legend>
          {found.answer.map((file) => {
            const { attachment, conversation, locationLabel } = file;
            return (
              <CheckRow
                key={`${attachment.id} ${locationLabel}`}
                title={attachment.fileName}
                detail={`${conversation.displayName} · ${locationLabel}`}
                checked={isChosen(attachment.id)}
                disabled={isBusy || (files.length >= maxQuestionFiles && !isChosen(attachment.id))}
                onToggle={() => toggleFile(core, file)}
              />
            );
          })}
        </fieldset>
      )}
    </div>
  );
}
