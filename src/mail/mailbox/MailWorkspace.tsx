/*
 * Lays out the mailbox screen: a header, banners for failures and reports, and below them a
 * loading sign, the linking form or the panes. The effects of the screen follow the address and
 * the accounts for as long as it stands, and its parts read the results from mailState and
 * mailbox. Whether the person is still being welcomed is worked out once at the top and handed
 * down, so that header and content agree. A failed load of the accounts reaches the banner through
 * the mailbox state.
 */
import "./MailWorkspace.css";
import { Suspense, useEffect, useState } from "react";
import { useAiFeature } from "../../ai/ai-features";
import { toggleAssistant } from "../../ai/assistant";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { MiddleScreen } from "../../core/navigation/MiddleScreen";
import { navigate, toggleMenu } from "../../core/navigation/navigate";
import { isStandingPanelShown, sidebarDrawer } from "../../core/navigation/view";
import { useTranslate } from "../../language/useTranslate";
import { buildSettingsPath } from "../../lib/routes";
import { Callout } from "../../ui/Callout";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { Loading } from "../../ui/Loading";
import { Tag } from "../../ui/Tag";
import { useRetryOnline } from "../../ui/useRetryOnline";
import { followMailAccounts } from "../accounts";
import { MailAssistant } from "../assistant/MailAssistant";
import { mailState } from "../mail-state";
import { linking } from "../settings/imap-form";
import { MailSettings } from "../settings/screen";
import { MailSearch } from "../threads/MailSearch";
import { WriteMailButton } from "../writing/WriteMailButton";
import { followMailAddress } from "./address";
import { FolderPaneToggle } from "./FolderPaneToggle";
import { followLinkedAccounts } from "./linked-accounts";
import { MailFolderPane } from "./MailFolderPane";
import { MailLoading } from "./MailLoading";
import { MailStage } from "./MailStage";
import { clearMailFailure, mailbox, refreshMailbox, showLoadFailure, showMailReport } from "./mailbox";
import { useRoomForMail } from "./useRoomForMail";

/**
 * Whether somebody is linking their first accounts. One that is there by then takes no form away from them, unless they open
 * a mail of it, and one that is unlinked no mail that they are writing.
 */
function useWelcome(): boolean {
  // False while the accounts are still unknown: undefined is not a length of 0, so nobody is
  // welcomed before the server has answered.
  const hasNone = useFeatureState(mailState, ({ accounts }) => accounts?.length === 0);
  const isFillingIn = useFeatureState(linking, ({ form }) => form !== undefined);
  const [isWelcome, setWelcome] = useState(hasNone);
  const isMailOpen = useSlice(({ view }) => view.query !== "");
  const isWriting = useFeatureState(mailbox, ({ writing }) => writing !== undefined);
  // The first half starts the welcome, the second only prolongs it. When the first account
  // appears, hasNone turns false, but an open form keeps the welcome until it is closed or the
  // address gets a query. After that isWelcome is false, and opening a form again does not bring
  // it back.
  const isStillWelcome = (hasNone && !isWriting) || (isWelcome && isFillingIn && !isMailOpen);
  // Set while rendering, so React renders again before it shows a stale answer. The comparison is
  // needed: without it each render would ask for another.
  if (isStillWelcome !== isWelcome) setWelcome(isStillWelcome);
  return isStillWelcome;
}

/** The person's own mailboxes, in the conversation's place. */
export function MailWorkspace() {
  const core = useCore();
  const isWelcome = useWelcome();
  const refreshes = useFeatureState(mailbox, (state) => state.refreshes);
  useRoomForMail();
  useEffect(() => followMailAddress(core), [core]);
  // Cleanups run in the order of their effects, so the address is no longer followed when the
  // mailbox is reset. Only the state of the open mailbox goes; mailState is not touched here.
  useEffect(() => () => mailbox.reset(core), [core]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a refresh looks at once
  useEffect(
    () => followMailAccounts(core, (failure) => showLoadFailure(core, failure, "accounts")),
    [core, refreshes],
  );
  useEffect(() => followLinkedAccounts(core), [core]);
  return (
    <MiddleScreen className="mailbox" titleId="mailbox-title">
      <MailHeader isWelcome={isWelcome} />
      <MailBanners />
      <MailboxContent isWelcome={isWelcome} />
    </MiddleScreen>
  );
}

function MailHeader({ isWelcome }: { isWelcome: boolean }) {
  const t = useTranslate();
  const core = useCore();
  const hasAssistant = useAiFeature("assistant.ask");
  // Not the same as having an account: somebody without one who is writing a mail is not welcomed
  // either, and then sees these controls too.
  const hasMail = useFeatureState(mailState, ({ accounts }) => accounts !== undefined) && !isWelcome;
  const isFolderPaneOpen = useFeatureState(mailbox, (state) => state.isFolderPaneOpen);
  const isAssistantOpen = useSlice(({ view }) => isStandingPanelShown(view));
  return (
    <header className="mailbox-header">
      <IconButton
        className="mailbox-menu-button"
        icon="message"
        label={t("워크스페이스 메뉴 열기")}
        onClick={() => toggleMenu(core, sidebarDrawer)}
      />
      {hasMail && <FolderPaneToggle />}
      <h1 id="mailbox-title">{t("메일함")}</h1>
      <Tag title={t("나만 보기")}>
        <Icon name="lock" size={12} />
        <span>{t("나만 보기")}</span>
      </Tag>
      {hasMail && !isFolderPaneOpen && <WriteMailButton isSmall />}
      <span className="mailbox-header-end">
        {hasMail && <MailSearch />}
        {hasAssistant && (
          <IconButton
            icon="sparkles"
            label={t("메일 AI 도우미")}
            aria-pressed={isAssistantOpen}
            onClick={() => toggleAssistant(core)}
          />
        )}
        <IconButton
          icon="settings"
          label={t("메일함 연동 설정")}
          onClick={() => navigate(core, buildSettingsPath("mail"))}
        />
      </span>
    </header>
  );
}

function MailBanners() {
  const t = useTranslate();
  const core = useCore();
  const error = useFeatureState(mailbox, (state) => state.error);
  const hasFailedToLoad = useFeatureState(mailbox, (state) => state.errorSource !== undefined);
  const report = useFeatureState(mailbox, (state) => state.report);
  const retry = () => {
    // Taken out before the failure is cleared, so that the step to repeat is at hand whatever the
    // clearing removes. A failure that brought no step of its own refreshes the whole mailbox.
    const { retry: tryAgain } = mailbox.get(core);
    clearMailFailure(core);
    if (tryAgain) tryAgain();
    else refreshMailbox(core);
  };
  // Only a failure with an errorSource, one of loading, counts here. Others wait for the person to
  // press the button in the banner.
  useRetryOnline(hasFailedToLoad, retry);
  return (
    <>
      {error !== undefined && (
        <Callout kind="danger" className="mailbox-banner" onRetry={retry}>
          {error}
        </Callout>
      )}
      {report !== undefined && (
        <Callout
          className="mailbox-banner mailbox-report"
          action={
            <IconButton icon="close" label={t("안내 닫기")} onClick={() => showMailReport(core, undefined)} />
          }
        >
          {report}
        </Callout>
      )}
    </>
  );
}

function MailboxContent({ isWelcome }: { isWelcome: boolean }) {
  const t = useTranslate();
  const core = useCore();
  // Asked before the welcome, so neither the form nor the panes appear until the accounts are
  // known. If loading them fails, MailLoading shows nothing and the banner speaks alone.
  const isLoading = useFeatureState(mailState, ({ accounts }) => accounts === undefined);
  if (isLoading) return <MailLoading source="accounts" text={t("메일 계정을 불러오는 중…")} />;
  if (isWelcome) {
    return (
      <div className="mailbox-onboarding">
        <Suspense fallback={<Loading text={t("메일 계정을 불러오는 중…")} />}>
          <MailSettings onboarding onChanged={() => refreshMailbox(core)} />
        </Suspense>
      </div>
    );
  }
  return <MailPanes />;
}

function MailPanes() {
  // Folding unmounts the folder pane together with its key layer. The stage keeps its place among
  // the children, and with it its state.
  const isFolderPaneOpen = useFeatureState(mailbox, (state) => state.isFolderPaneOpen);
  return (
    <div className="mailbox-content">
      {isFolderPaneOpen && <MailFolderPane />}
      <MailStage />
      <MailAssistant />
    </div>
  );
}
