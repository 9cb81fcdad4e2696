import type { ReactNode } from "react";
import type { ModelTestResult } from "../../../contracts/console/ai";
import type { KnownText } from "../../../language/texts";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { localeOf } from "../../../lib/locale";
import { speaksToPeople } from "../../../lib/speaks-to-people";
import { ActionButton } from "../../../ui/ActionButton";
import { Callout } from "../../../ui/Callout";

interface EndpointTestProps {
  test: {
    readonly answer: ModelTestResult | undefined;
    readonly isPending: boolean;
    readonly failure: { readonly error: unknown } | undefined;
  };
  texts: Record<"start" | "running" | "passed" | "refused" | "failed", KnownText>;
  /** What is worth knowing of the result beside the model. */
  detail?: string;
  disabled: boolean;
  onTest: () => void;
  /** Stands in the result's place while there is none. */
  children?: ReactNode;
}

/** Has the server try a model as it is set up on screen, and tells what came of it. */
export function EndpointTest({ test, texts, detail = "", disabled, onTest, children }: EndpointTestProps) {
  const t = useTranslate();
  const locale = localeOf(useLanguage());
  const { answer, failure } = test;
  return (
    <>
      <div className="console-buttons">
        <ActionButton
          icon={test.isPending ? "clock" : "link"}
          busy={test.isPending}
          busyLabel={t(texts.running)}
          disabled={disabled}
          onClick={onTest}
        >
          {t(texts.start)}
        </ActionButton>
      </div>
      {answer && (
        <Callout kind="success">
          <strong>{t(texts.passed)}</strong> {answer.modelId} · {answer.latencyMs.toLocaleString(locale)}ms
          {detail}
        </Callout>
      )}
      {failure && (
        <Callout kind="danger">
          <strong>{t(texts.refused)}</strong>{" "}
          {speaksToPeople(failure.error) ? failure.error.message : t(texts.failed)}
        </Callout>
      )}
      {!answer && !failure && children}
    </>
  );
}
