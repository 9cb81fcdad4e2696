import "./InsightList.css";
import type { AssistantScope } from "../../../contracts/ai/assistant";
import type { RecapInsight, RecapSource } from "../../../contracts/ai/recaps";
import { useCore } from "../../../core/context";
import { openReportSource } from "../open-report-source";

interface InsightListProps {
  insights: readonly Pick<RecapInsight, "text" | "sources">[];
  /** How far the sources reach. */
  scope: AssistantScope;
  nameSource: (source: RecapSource, index: number) => string;
}

/** What has been found, each with the ways to where it stands. */
export function InsightList({ insights, scope, nameSource }: InsightListProps) {
  const core = useCore();
  return (
    <ul>
      {insights.map(({ text, sources }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: what has been found never changes
        <li key={index} className="report-insight">
          {text}
          <span className="report-sources">
            {sources.map((source, position) => (
              <button
                // biome-ignore lint/suspicious/noArrayIndexKey: what has been found never changes
                key={position}
                type="button"
                className="report-source"
                onClick={() => openReportSource(core, source, scope)}
              >
                {nameSource(source, position)}
              </button>
            ))}
          </span>
        </li>
      ))}
    </ul>
  );
}
