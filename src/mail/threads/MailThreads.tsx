/*
 * Shows the chosen folder in one of four forms: loading, threads, a search that found nothing in a
 * narrowed choice, or a plain empty notice. What it shows comes from the shared mailbox state,
 * which the hooks here follow. Below the list stands either the button for the next page, while
 * there is a cursor, or the footer that asks the server for older mail.
 */
import { useState } from "react";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { EmptyState } from "../../ui/EmptyState";
import { MoreButton } from "../../ui/MoreButton";
import { fetchOlderMail } from "../mailbox/follow-operations";
import { loadMoreMail } from "../mailbox/list";
import { MailLoading } from "../mailbox/MailLoading";
import { type MailListChoice, mailbox } from "../mailbox/mailbox";
import { useCurrentMailAccount, useMailAccounts } from "../mailbox/useMailAccounts";
import { MailThreadList } from "./MailThreadList";
import { NothingFound } from "./NothingFound";

/**
 * The query goes before the filter: an empty search with unreadOnly set still speaks of the
 * search.
 */
function describeEmpty({ query, unreadOnly }: MailListChoice, hasMore: boolean): KnownText {
  if (query !== "") {
    return hasMore ? "다음 범위에서 검색을 계속할 수 있습니다." : "검색 결과가 없습니다.";
  }
  return unreadOnly ? "읽지 않은 메일이 없습니다." : "이 편지함에는 메일이 없습니다.";
}

/** The threads of the chosen folder, and the ways to more of them. */
export function MailThreads() {
  const t = useTranslate();
  const threads = useFeatureState(mailbox, (state) => state.threads);
  const choice = useFeatureState(mailbox, (state) => state.choice);
  const hasMore = useFeatureState(mailbox, ({ cursor }) => cursor !== null);
  // Without a chosen account this is true as soon as there is one account, hence the check for
  // undefined below.
  const hasOthers = useMailAccounts().some(({ id }) => id !== choice.accountId);
  // Decides whether searching everywhere could find more: choosing the only account there is
  // narrows nothing.
  const isNarrowed =
    choice.folder !== "all" || choice.unreadOnly || (choice.accountId !== undefined && hasOthers);
  // Undefined means not loaded yet, an empty array means loaded with nothing in it. The return
  // stays below the hooks, which must run in the same order at each render.
  if (threads === undefined) return <MailLoading source="list" text={t("메일 목록을 불러오는 중…")} />;
  return (
    <>
      {threads.length > 0 ? (
        <MailThreadList threads={threads} />
      ) : choice.query !== "" && isNarrowed && !hasMore ? (
        <NothingFound unreadOnly={choice.unreadOnly} />
      ) : (
        <EmptyState
          icon="mail"
          title={t(describeEmpty(choice, hasMore))}
          text={t("연결 직후에는 최근 메일을 가져오는 데 시간이 걸릴 수 있습니다.")}
        />
      )}
      {hasMore ? <MoreMail /> : <OlderMail />}
    </>
  );
}

function MoreMail() {
  const core = useCore();
  const [isLoading, setLoading] = useState(false);
  const load = async () => {
    setLoading(true);
    await loadMoreMail(core);
    setLoading(false);
  };
  return <MoreButton loading={isLoading} onMore={() => void load()} />;
}

const longestHistoryDays = 365;

/** The server keeps the mail of the last days only; it can fetch more. */
function OlderMail() {
  const t = useTranslate();
  const core = useCore();
  const accountId = useFeatureState(mailbox, ({ choice }) => choice.accountId);
  const account = useCurrentMailAccount();
  // An unknown account counts as 0 days and so is not complete; one with 365 days or more is.
  const isComplete = (account?.historyDays ?? 0) >= longestHistoryDays;
  return (
    <footer className="mail-list-end">
      <p>{t("최근 30일부터 동기화 · 최대 365일 보관 · 메일함 용량 제한 없음")}</p>
      {accountId === undefined && <p>{t("계정을 선택하면 이전 메일을 가져올 수 있습니다")}</p>}
      <Button
        kind="quiet"
        small
        disabled={accountId === undefined || isComplete}
        title={t("이전 30일 메일 추가로 가져오기")}
        onClick={() => {
          if (accountId !== undefined) void fetchOlderMail(core, accountId);
        }}
      >
        {t(isComplete ? "365일 보관 범위 도달" : "이전 메일 가져오기")}
      </Button>
    </footer>
  );
}
