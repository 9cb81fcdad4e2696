import "./SystemConsole.css";
import { type KeyboardEvent, Suspense, useRef } from "react";
import { useCore, useSlice } from "../../core/context";
import { mayLeave } from "../../core/navigation/may-leave";
import { returnToConversation } from "../../core/navigation/navigate";
import { PendingScreen } from "../../core/navigation/PendingScreen";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { useDialogFocus } from "../../ui/useDialogFocus";
import { ConsoleSidebar } from "./ConsoleSidebar";
import { findSectionNames } from "./menu";
import { consolePages } from "./pages";
import { PartName } from "./part-name";
import { SystemConsoleNotice } from "./SystemConsoleNotice";

/** Escape empties a search before it leaves the console, and Enter at a switch does not send the form around it. */
function keepToField(event: KeyboardEvent): void {
  const { target, key } = event;
  if (!(target instanceof HTMLInputElement)) return;
  if (key === "Escape" && target.type === "search" && target.value !== "") event.stopPropagation();
  if (key === "Enter" && ["checkbox", "radio"].includes(target.type)) event.preventDefault();
}

/** The administrators' own area: it fills the page, with a menu of all sections and the page of the open one. */
export function SystemConsole() {
  const t = useTranslate();
  const core = useCore();
  const section = useSlice(({ view: { route } }) =>
    route.kind === "system-console" ? route.section : undefined,
  );
  const teamName = useSlice(({ team }) => team.bootstrap.organization.name);
  const Page = section && consolePages[section];
  const area = useRef<HTMLElement>(null);
  useDialogFocus(area);
  return (
    <main ref={area} className="console" aria-label={t("시스템 콘솔")} tabIndex={-1} onKeyDown={keepToField}>
      <header className="console-bar">
        <button
          type="button"
          className="console-back"
          aria-label={t("Pellora로 돌아가기")}
          onClick={() => {
            if (mayLeave(core, "page")) returnToConversation(core);
          }}
        >
          <Icon name="back" />
          <span>{t("Pellora로 돌아가기")}</span>
        </button>
        <strong>{t("시스템 콘솔")}</strong>
        <span className="console-team">{teamName}</span>
      </header>
      <ConsoleSidebar />
      {/* The page that was left goes at once, not when the next one has come: nobody is asked about it again. */}
      <Suspense
        key={section}
        fallback={
          <PendingScreen>
            <SystemConsoleNotice label={t("불러오는 중…")} />
          </PendingScreen>
        }
      >
        {section && Page ? (
          <PartName value={t(findSectionNames(section).title)}>
            <Page />
          </PartName>
        ) : (
          <SystemConsoleNotice label={t("아직 사용할 수 없는 화면입니다.")} />
        )}
      </Suspense>
    </main>
  );
}
