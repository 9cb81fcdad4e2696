/*
 * Turns typing into the query of the mailbox choice and offers a button that fetches new mail. The
 * typed text is local state and reaches the shared choice after a pause, from where the lists pick
 * it up. On a narrow screen the field is folded into an icon until it is opened or holds text.
 * Leaving the search just clears the text; the query follows by the same delayed path.
 */
import "./MailSearch.css";
import { useEffect, useState } from "react";
import { maxMailSearchLength } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { useNarrowScreen } from "../../lib/screen";
import { IconButton } from "../../ui/IconButton";
import { SearchField } from "../../ui/SearchField";
import { CoveringLayer } from "../mailbox/CoveringLayer";
import { fetchNewMail } from "../mailbox/follow-operations";
import { chooseMailList } from "../mailbox/list";
import { mailbox } from "../mailbox/mailbox";
import { useShownMailAccounts } from "../mailbox/useMailAccounts";

/**
 * Long enough to join quick typing into one search: three letters typed 100 ms apart lead to one
 * query, 300 ms after the last.
 */
const typingPauseMs = 300;

/** Searches the open folder and brings what is new, while no conversation stands over it. */
export function MailSearch() {
  const t = useTranslate();
  const core = useCore();
  const isNarrow = useNarrowScreen();
  const shown = useShownMailAccounts();
  const isCovered = useFeatureState(mailbox, ({ openThread }) => openThread !== undefined);
  const isReturning = useFeatureState(mailbox, (state) => state.isReturning);
  const [text, setText] = useState("");
  const [isOpen, setOpen] = useState(false);
  // The cleanup cancels the timer of the previous text, so just the latest one can fire. The
  // comparison with the current query keeps the list from being chosen again on mounting or when a
  // mere space was added at the end.
  useEffect(() => {
    const query = text.trim();
    const timer = setTimeout(() => {
      if (mailbox.get(core).choice.query !== query) chooseMailList(core, { query });
    }, typingPauseMs);
    return () => clearTimeout(timer);
  }, [core, text]);
  // Stands after all hooks, which have to run in the same order on each render. The component
  // stays mounted, so the typed text is still there when the conversation closes.
  if (isCovered) return null;
  const label = t("메일 제목, 발신자 및 본문 검색");
  const leave = () => {
    setText("");
    setOpen(false);
  };
  return (
    <>
      {isNarrow && !isOpen && text === "" ? (
        <IconButton icon="search" label={label} onClick={() => setOpen(true)} />
      ) : (
        <>
          {/* The step back to what was found is not one out of the search. */}
          {isNarrow && !isReturning && <CoveringLayer onLeave={leave} />}
          <SearchField
            className="mail-search"
            label={label}
            placeholder={t("제목·발신자·본문 검색")}
            clearLabel={t("검색 지우기")}
            maxLength={maxMailSearchLength}
            autoFocus={isOpen}
            value={text}
            onChange={setText}
            onBlur={() => setOpen(false)}
          />
        </>
      )}
      <IconButton icon="refresh" label={t("메일 새로고침")} onClick={() => void fetchNewMail(core, shown)} />
    </>
  );
}
