/*
 * Lets the person settle what the next answer may draw on, in a section that folds away. The outer
 * component shows the current mode in its summary line, and the choices appear inside only while
 * documents may be read at all. Mode, chosen files and the open state live in the shared
 * questionSettings, so the summary, the cards and the file picker stay in step without passing
 * values to each other. Only isBusy is handed down, and it locks the controls while leaving the
 * section free to fold.
 */
import { maxQuestionFiles } from "../../contracts/ai/assistant";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { isDirectMessage } from "../../core/navigation/view";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { ChoiceCards } from "../../ui/ChoiceCards";
import { Disclosure } from "../../ui/Disclosure";
import { useAiFeature } from "../ai-features";
import { useAssistantScope } from "../scope";
import { askAboutDocuments } from "./ask";
import { ExternalSources } from "./ExternalSources";
import { FilePicker } from "./FilePicker";
import { listScopes } from "./scope-texts";
import { canReadDocuments, chooseDocumentMode, questionSettings, useDocumentMode } from "./settings";

/** Whether the next answer rests on messages alone, on documents that the server finds, or on chosen files. */
export function EvidenceSettings({ isBusy }: { isBusy: boolean }) {
  const t = useTranslate();
  const core = useCore();
  // Kept in questionSettings and not in the component, so the section stays as it was when this
  // part is unmounted, for example while the panel shows its history.
  const isOpen = useFeatureState(questionSettings, (state) => state.isEvidenceOpen);
  const fileCount = useFeatureState(questionSettings, ({ files }) => files.length);
  // Without this permission the summary ignores the mode and names the administrator's decision,
  // and a note takes the place of the choices.
  const canRead = useSlice(canReadDocuments);
  const mode = useDocumentMode();
  // Has one text for each document mode, since the summary looks it up by mode. With three files
  // chosen and the mode "selected", the English summary ends in "3 selected".
  const summaries = {
    messages: t("메시지만 사용"),
    selected: t(`${fileCount}개 파일 선택`, `${fileCount} selected`),
    automatic: t("관련 문서 자동 검색", "Relevant documents automatically"),
  };
  return (
    <Disclosure
      isOpen={isOpen}
      onToggle={(next) => questionSettings.patch(core, { isEvidenceOpen: next })}
      summary={
        <span className="ai-settings-value">
          {t("첨부 문서 검색")} · {canRead ? summaries[mode] : t("관리자에 의해 비활성화됨")}
          <small>{canRead ? t("클릭하여 설정") : t("꺼짐", "Off")}</small>
        </span>
      }
    >
      <div className="ai-settings-choices">
        {canRead ? (
          <EvidenceChoices isBusy={isBusy} />
        ) : (
          <p className="ai-settings-note">{t("관리자가 문서 RAG 또는 파일 분석 기능을 비활성화했습니다.")}</p>
        )}
      </div>
    </Disclosure>
  );
}

/**
 * Draws the three mode cards and what belongs to them: the file picker only for "selected", the
 * external sources only where the site has connectors. The button at the end sends its own label
 * as the question, in the language that the person reads.
 */
function EvidenceChoices({ isBusy }: { isBusy: boolean }) {
  const t = useTranslate();
  const core = useCore();
  const mode = useDocumentMode();
  const hasConnectors = useAiFeature("connector.connect");
  const isDirect = useSlice(({ view }) => isDirectMessage(view));
  const scope = useAssistantScope();
  // Direct messages and channels have lists of scopes of their own, so the current scope is looked
  // up in the one that fits the open conversation.
  const texts = listScopes(isDirect ? "direct" : "channel").find((one) => one.scope === scope);
  // A scope that the list lacks has no wording for the notes, the cards or the button, so none of
  // the choices are drawn.
  if (texts === undefined) return null;
  // The phrase comes as a pair, because each language sets the name of the place into a sentence
  // of its own.
  const [korean, english] = texts.phrase;
  return (
    <>
      <p className="ai-settings-note">
        {t(
          `선택한 기간의 ${korean}에서 PDF·Office·텍스트 등 색인 가능한 첨부 문서를 함께 검색합니다. 현재 접근 가능한 문서의 관련 부분만 AI에 전송합니다.`,
          `Searches indexable PDF, Office, and text attachments in ${english} within the selected period. Only relevant excerpts from documents you can currently access are sent to AI.`,
        )}
      </p>
      <h4>{t("이번 답변에 사용할 자료를 선택하세요")}</h4>
      <div className="ai-assistant-document-modes">
        <ChoiceCards
          label={t("AI 근거 범위")}
          choices={[
            {
              value: "messages",
              title: t("메시지만 사용"),
              description: t("첨부 파일을 검색하지 않습니다."),
            },
            {
              value: "automatic",
              title: t("관련 문서 자동 검색"),
              description: t(
                `${korean}에서 질문과 관련된 문서를 자동으로 찾습니다.`,
                `Find relevant documents in ${english} automatically.`,
              ),
            },
            {
              value: "selected",
              title: t("파일 직접 선택"),
              description: t(
                `검색할 파일을 최대 ${maxQuestionFiles}개 직접 고릅니다.`,
                `Choose up to ${maxQuestionFiles} files to search.`,
              ),
            },
          ]}
          value={mode}
          disabled={isBusy}
          onChange={(next) => chooseDocumentMode(core, next)}
        />
      </div>
      {mode === "selected" && <FilePicker isBusy={isBusy} />}
      {hasConnectors && <ExternalSources isBusy={isBusy} />}
      <Button disabled={isBusy} onClick={() => askAboutDocuments(core, t(texts.documentQuestion))}>
        {t(texts.documentQuestion)}
      </Button>
    </>
  );
}
