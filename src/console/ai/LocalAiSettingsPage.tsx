/*
 * Loads the AI settings and shows the form once there is an answer; until then ConsoleLoading
 * covers both waiting and failure.
 */
import { getAdminLocalAiSettings } from "../../api/console/ai";
import { useTranslate } from "../../language/useTranslate";
import { useAnswer } from "../../ui/useAnswer";
import { ConsoleLoading } from "../frame/ConsoleLoading";
import { AiSettingsForm } from "./AiSettingsForm";

/** How the company's assistant is set up, and what it costs. */
export function LocalAiSettingsPage() {
  const t = useTranslate();
  const settings = useAnswer("local-ai", getAdminLocalAiSettings);
  if (settings.answer) {
    // What the form saves or reads afresh replaces the answer, and so returns to it as stored.
    return <AiSettingsForm stored={settings.answer} onSaved={(saved) => settings.update(() => saved)} />;
  }
  return (
    <ConsoleLoading
      of={settings}
      loading={t("AI 요약 설정을 불러오는 중…")}
      failed={t("AI 요약 설정을 불러오지 못했습니다.")}
    />
  );
}
