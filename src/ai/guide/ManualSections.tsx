/*
 * Lays out the whole guide from the data in manual-content: first the list of contents, then the
 * sections, whose ids are the targets of the contents. The parts of a section appear in a fixed
 * order, whatever order its fields are written in, and an absent part leaves nothing behind. The
 * section "ai-manual-start" also gets FirstSteps, which is markup of its own, with a tour that is
 * loaded separately.
 */
import "./ManualSections.css";
import { Suspense } from "react";
import { prepareTourStyles } from "../../help/tour/tour-styles";
import { useTranslate } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { Callout } from "../../ui/Callout";
import { Icon } from "../../ui/Icon";
import { Loading } from "../../ui/Loading";
import { ShortcutKeys } from "../../ui/ShortcutKeys";
import { AiManualScreenPreview } from "./AiManualScreenPreview";
import { ContentsNav } from "./ContentsNav";
import { manualContents, manualSections } from "./manual-content";

/**
 * Loaded apart from the text, so the guide can be read before the tour has arrived.
 */
const AiAssistantManualTour = lazyScreen(
  async () => {
    // Awaited before the import, so that the tour cannot render ahead of its styles. If this step
    // fails, the module is not requested at all.
    await prepareTourStyles();
    return import("./tour/AiAssistantManualTour");
  },
  (module) => module.AiAssistantManualTour,
);

/** All that the guide tells. */
export function ManualSections() {
  // Each text is a pair of Korean and English, which t(...title) spreads into its two arguments.
  const t = useTranslate();
  // The contents and the sections come from two arrays in different orders and are joined by id
  // alone. FirstSteps hangs on the literal "ai-manual-start", so renaming that id in the data
  // would silently drop the tour and the steps. Cards, terms and facts use their English text, at
  // index 1, as the key; within one list it must not occur twice.
  return (
    <>
      <ContentsNav label={t("매뉴얼 목차", "Guide contents")} entries={manualContents} />
      {manualSections.map(({ id, icon, title, lead, preview, cards, terms, facts, note }) => (
        <section key={id} id={id} className="ai-manual-section">
          <header>
            <Icon name={icon} />
            <div>
              <h3>{t(...title)}</h3>
              <p>{t(...lead)}</p>
            </div>
          </header>
          {id === "ai-manual-start" && <FirstSteps />}
          {preview && <AiManualScreenPreview kind={preview} />}
          {cards && (
            <ul className="ai-manual-cards">
              {cards.map((card) => (
                <li key={card.title[1]}>
                  <h4>{t(...card.title)}</h4>
                  {card.prompt && <q>{t(...card.prompt)}</q>}
                  <p>{t(...card.text)}</p>
                </li>
              ))}
            </ul>
          )}
          {terms && (
            <dl className="ai-manual-terms">
              {terms.map((term) => (
                <div key={term.title[1]}>
                  <dt>{t(...term.title)}</dt>
                  <dd>{t(...term.text)}</dd>
                </div>
              ))}
            </dl>
          )}
          {facts && (
            <ul className="ai-manual-facts">
              {facts.map((fact) => (
                <li key={fact[1]}>
                  <Icon name="check" size={16} />
                  {t(...fact)}
                </li>
              ))}
            </ul>
          )}
          {note && <Callout>{t(...note)}</Callout>}
        </section>
      ))}
    </>
  );
}

/**
 * What the first section shows beyond its title and lead: the interactive tour, three steps in
 * words, and a worked example with numbered sources.
 */
function FirstSteps() {
  // The example's texts are fixed, and the numbers 1 and 2 in it are plain spans that open
  // nothing.
  const t = useTranslate();
  // The tour has a Suspense boundary of its own. Without it, waiting for the tour would fall to
  // the boundary in the dialog, and the whole guide would give way to the loading view. The keys
  // named in the first step, Ctrl, Alt and A, match the shortcut "primary+alt+a" in the feature;
  // neither is derived from the other.
  return (
    <>
      <Suspense
        fallback={
          <Loading text={t("실전 예제 화면을 준비하고 있습니다…", "Loading the interactive tour…")} />
        }
      >
        <AiAssistantManualTour />
      </Suspense>
      <ol className="ai-manual-steps">
        <li>
          <h4>{t("패널 열기", "Open the panel")}</h4>
          <p>
            {t(
              "화면 위쪽의 AI 아이콘이나 단축키를 누릅니다.",
              "Press the AI icon at the top, or these keys.",
            )}{" "}
            <ShortcutKeys keys={["Ctrl", "Alt", "A"]} />
          </p>
        </li>
        <li>
          <h4>{t("범위와 기간 확인", "Check the scope and period")}</h4>
          <p>
            {t(
              "패널 위쪽의 설정 줄에 어디서, 언제의 내용을 찾을지 보입니다.",
              "The settings line at the top says where and when the answer is looked for.",
            )}
          </p>
        </li>
        <li>
          <h4>{t("질문하고 원문 확인", "Ask and verify")}</h4>
          <p>
            {t(
              "답변의 번호를 눌러 근거가 된 메시지를 확인합니다.",
              "Press the numbers in the answer to read the messages that it rests on.",
            )}
          </p>
        </li>
      </ol>
      <figure className="ai-manual-example">
        <p className="ai-manual-question">
          {t(
            "이번 주 이 채널의 결정사항과 할 일을 알려줘",
            "Show this week's decisions and action items in this channel",
          )}
        </p>
        <div className="ai-manual-answer">
          <strong>
            <Icon name="sparkles" size={14} />
            {t("답변", "Answer")}
          </strong>
          <p>
            {t(
              "새 버전은 목요일 오전 10시에 공개하기로 했습니다.",
              "The new version is released on Thursday at 10 a.m.",
            )}{" "}
            <span className="ai-manual-source">1</span>
          </p>
          <p>
            {t(
              "이도윤 님이 수요일까지 안내문 검토를 마칩니다.",
              "Doyun Lee finishes the review of the notice by Wednesday.",
            )}{" "}
            <span className="ai-manual-source">2</span>
          </p>
        </div>
      </figure>
    </>
  );
}
