import "./SystemConsolePageFrame.css";
import type { ReactNode } from "react";
import { useTranslate } from "../../language/useTranslate";
import type { ConsoleSection } from "../../lib/routes";
import { ClosableCallout } from "./ClosableCallout";
import { findSectionNames, type SectionNames } from "./menu";
import type { ActionReport } from "./useConsoleAction";

interface SystemConsolePageFrameProps {
  /** Names of its own has a page that no section leads to. */
  section: ConsoleSection | SectionNames;
  /** Where the page says more of itself than the menu has room for. */
  heading?: string;
  description: string;
  /** Buttons beside the title. */
  headerEnd?: ReactNode;
  /** Tables and lists take the whole width, settings one column. */
  wide?: boolean;
  /** The page's changes. What became of the latest stays in sight: what was pressed may stand far down the page. */
  action?: ActionReport;
  /** What stays in sight below the page. */
  footer?: ReactNode;
  children: ReactNode;
}

/** What every page of the console has: where it stands, its title, what it is for, and the page that scrolls. */
export function SystemConsolePageFrame({
  section,
  heading,
  description,
  headerEnd,
  wide = false,
  action,
  footer,
  children,
}: SystemConsolePageFrameProps) {
  const t = useTranslate();
  const messages = [
    ["danger", action?.error],
    ["success", action?.success],
  ] as const;
  const { group, title } = typeof section === "string" ? findSectionNames(section) : section;
  return (
    <section className={wide ? "console-page wide" : "console-page"} aria-label={t(title)}>
      <div className="console-page-scroll">
        <p className="console-breadcrumb">
          {t(group)} / {t(title)}
        </p>
        <header className="console-page-header">
          <div>
            <h1>{heading ?? t(title)}</h1>
            <p>{description}</p>
          </div>
          {headerEnd}
        </header>
        {action && (action.error || action.success) && (
          <div className="console-page-message">
            {messages.map(
              ([kind, message]) =>
                message && (
                  <ClosableCallout key={kind} kind={kind} onClose={action.dismiss}>
                    {message}
                  </ClosableCallout>
                ),
            )}
          </div>
        )}
        <div className="console-page-body">{children}</div>
      </div>
      {footer}
    </section>
  );
}
