/*
 * Holds the settings dialog: it loads the profile, keeps one form for all sections and saves it in
 * one request. The outer component owns the form and sets the language; the inner one draws the
 * dialog, picks the section from the route and passes the form down to the section's screen
 * through a context. Edits go up through change, and saved answers go to the store through
 * applyMe. Sections marked savesItself have no save button and report through takeSaved instead.
 */
import "./MyPageDialog.css";
import { Suspense, useEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { updateMe } from "../../api/account";
import type { Me } from "../../contracts/account";
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { focusComposer } from "../../core/navigation/focus-composer";
import { navigate } from "../../core/navigation/navigate";
import { PendingScreen } from "../../core/navigation/PendingScreen";
import { applyMe, loadMe } from "../../core/team/load";
import { LanguageProvider } from "../../language/LanguageProvider";
import { useShownLanguage } from "../../language/useShownLanguage";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { buildSettingsPath, type SettingsSection } from "../../lib/routes";
import { isTouchScreen } from "../../lib/screen";
import { ActionButton } from "../../ui/ActionButton";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { Dialog } from "../../ui/Dialog";
import { LoadFailure } from "../../ui/LoadFailure";
import { Loading } from "../../ui/Loading";
import { SearchField } from "../../ui/SearchField";
import { useAction } from "../../ui/useAction";
import { useAnswer } from "../../ui/useAnswer";
import { MiniProfile } from "./MiniProfile";
import { buildProfileUpdate, type MyPageForm } from "./my-page-form";
import { SectionList } from "./SectionList";
import { findMyPageSection, listMyPageSections } from "./sections";
import { SettingsContext, useMyPageForm } from "./settings-fields";

const savedShownMs = 3000;

/** The person's profile and preferences, changed together and saved in one go. A chosen language shows at once. */
export function MyPageDialog() {
  const core = useCore();
  const me = useSlice(({ account }) => account.me);
  // Much may have been set on another device since the page was opened.
  const { failure, reload } = useAnswer("me", async () => {
    // A load that ends without a profile is turned into a failure, so the page can offer a retry
    // and does not wait forever. Where the store already holds a profile, the fields show at once
    // and a failed refresh is not reported.
    await loadMe(core);
    if (core.state.account.me === undefined) throw new Error("The profile has not come");
  });
  // The form is kept above the sections, which are mounted anew at each switch, so unsaved edits
  // outlast a change of section.
  const fields = useMyPageForm(me);
  return (
    <LanguageProvider language={useShownLanguage(fields.form.preferences.language)}>
      <MyPage me={me} loading={{ failure, reload }} {...fields} />
    </LanguageProvider>
  );
}

interface MyPageProps extends ReturnType<typeof useMyPageForm> {
  /** Absent until it has loaded. */
  me: Me | undefined;
  loading: Pick<ReturnType<typeof useAnswer>, "failure" | "reload">;
}

/**
 * A component of its own because hooks read the provider above them: useTranslate and useLanguage
 * follow the chosen language only from inside the LanguageProvider.
 */
function MyPage({ me, loading, form, stored, isChanged, change: changeForm, takeAnswer }: MyPageProps) {
  const t = useTranslate();
  const language = useLanguage();
  const core = useCore();
  const closeDialog = useDialogClose();
  const close = () => {
    // Focus is looked at a frame later, when the dialog has had time to go. If it rests on the
    // body, nothing else has claimed it and the composer may take it; on touch screens that would
    // bring up the keyboard.
    closeDialog();
    // Where it was opened from the mailbox, that has made way for the conversation.
    requestAnimationFrame(() => {
      if (document.activeElement === document.body && !isTouchScreen()) focusComposer(core);
    });
  };

  const [isSaved, setSaved] = useState(false);
  // Takes the success notice down after three seconds. The cleanup drops the timer when the notice
  // goes earlier, on an edit or a new save, so an old timer cannot cut a later notice short.
  useEffect(() => {
    if (!isSaved) return;
    const timer = setTimeout(() => setSaved(false), savedShownMs);
    return () => clearTimeout(timer);
  }, [isSaved]);

  const change = (fields: Partial<MyPageForm>) => {
    changeForm(fields);
    // After an edit the notice would no longer be true of what the fields show.
    setSaved(false);
  };
  // Also given to the sections through the context, for those that save by themselves. It updates
  // the store and shows the notice but does not touch the form.
  const takeSaved = (saved: Me) => {
    applyMe(core, saved);
    setSaved(true);
  };
  const save = useAction(
    async () => {
      setSaved(false);
      // With nothing to save, no request is sent, yet the person still sees the confirmation.
      if (!isChanged) return setSaved(true);
      const saved = await updateMe(buildProfileUpdate(form, stored));
      takeSaved(saved);
      // This is the form as it was when the save began, not as it may have been edited during the
      // request, so takeAnswer learns which values the answer belongs to.
      takeAnswer(saved, form);
    },
    () => t("설정을 저장하지 못했습니다. 잠시 후 다시 시도해 주세요."),
  );
  // A name of spaces only counts as empty, and nothing can be saved before the profile is there.
  const canSave = me !== undefined && form.displayName.trim() !== "";

  const sections = listMyPageSections(core);
  const wanted = useSlice(({ view: { route } }) => (route.kind === "my-page" ? route.section : "profile"));
  // A section in the route that is not on offer falls back to the first in the list.
  const section = sections.find(({ id }) => id === wanted) ?? sections[0];
  const showSection = (id: SettingsSection) => navigate(core, buildSettingsPath(id), { replace: true });
  const [query, setQuery] = useState("");
  const search = (text: string) => {
    setQuery(text);
    const foundId = findMyPageSection(sections, text, language);
    const found = sections.find(({ id }) => id === foundId);
    // Runs at each change of the text, so further letters that lead to the same section neither
    // navigate nor speak again. Without a match the present section stays.
    if (found === undefined || found === section) return;
    showSection(found.id);
    core.speak(t(found.label));
  };

  // Phones show either the list of sections or one of them.
  const [isListOpen, setListOpen] = useState(false);
  const layout = useRef<HTMLDivElement>(null);
  const isFound = isListOpen && findMyPageSection(sections, query, language) !== undefined;
  const showList = (isOpen: boolean) => {
    setQuery("");
    // The new state must be in the page before focus moves, since an element that is still hidden
    // cannot take it. Opening the list focuses the current entry, closing it the back button.
    flushSync(() => setListOpen(isOpen));
    layout.current?.querySelector<HTMLElement>(isOpen ? "[aria-current]" : ".my-page-back")?.focus();
  };

  // Only an empty list of sections leads here. The return stands after the hooks, which React
  // needs called in the same order at every render.
  if (section === undefined) return null;
  const isProfile = section.id === "profile";
  return (
    <Dialog
      size="wide"
      eyebrow={isProfile ? t("계정 및 환경설정") : t("환경설정")}
      title={isProfile ? t("마이 페이지") : t("설정")}
      headerEnd={
        <SearchField className="my-page-search" label={t("설정 검색")} value={query} onChange={search} />
      }
      error={save.error}
      onSubmit={() => {
        // Enter in a field can submit without the button, so the button's conditions are checked
        // here too.
        if (canSave && !section.savesItself) void save.run();
      }}
      onClose={close}
      footer={
        <>
          <Button onClick={close}>{t("닫기")}</Button>
          {!section.savesItself && (
            <ActionButton
              type="submit"
              kind="primary"
              busy={save.busy}
              busyLabel={t("저장 중…")}
              disabled={!canSave}
            >
              {t("변경사항 저장")}
            </ActionButton>
          )}
        </>
      }
    >
      <div
        ref={layout}
        className="my-page"
        lang={language}
        data-list-open={isListOpen || undefined}
        data-found={isFound || undefined}
        data-unsaved={isChanged || undefined}
      >
        {isSaved && (
          <div className="my-page-saved">
            <Callout kind="success">{t("변경사항을 저장했습니다.")}</Callout>
          </div>
        )}
        <div className="my-page-side">
          <MiniProfile user={me?.user} form={form} />
          <SectionList
            label={t("마이 페이지 메뉴")}
            sections={sections.map(({ id, icon, label }) => ({ id, icon, label: t(label) }))}
            current={section.id}
            onSelect={(id) => {
              showSection(id);
              // The list is open only after the back button was used; otherwise focus stays where
              // it is.
              if (isListOpen) showList(false);
            }}
          />
        </div>
        <div key={section.id} className="my-page-content">
          <Button className="my-page-back" kind="quiet" icon="back" onClick={() => showList(true)}>
            {t("마이 페이지 메뉴")}
          </Button>
          {me === undefined ? (
            <>
              <LoadFailure of={loading}>{t("프로필을 불러오지 못했습니다.")}</LoadFailure>
              {!loading.failure && <Loading text={t("프로필을 불러오는 중…")} shape="fields" />}
            </>
          ) : (
            <SettingsContext value={{ user: me.user, form, change, takeSaved }}>
              <Suspense
                fallback={
                  section.loading && (
                    <PendingScreen>
                      <Loading text={t(section.loading)} />
                    </PendingScreen>
                  )
                }
              >
                <section.Screen />
              </Suspense>
            </SettingsContext>
          )}
        </div>
      </div>
    </Dialog>
  );
}
