import "./WorkspaceLoadingScreen.css";
import { useTranslate } from "../language/useTranslate";

/** Stands while a whole screen of the client is on its way. */
export function WorkspaceLoadingScreen() {
  const t = useTranslate();
  return (
    <main className="center-screen workspace-loading-screen">
      <p>{t("작업 공간을 준비하는 중…", "Preparing your workspace…")}</p>
    </main>
  );
}
