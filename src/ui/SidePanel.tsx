import "./SidePanel.css";
import { type ReactNode, useRef } from "react";
import { useTranslate } from "../language/useTranslate";
import { usePaneCount } from "../lib/screen";
import { Button } from "./Button";
import { Callout } from "./Callout";
import { Icon, type IconName } from "./Icon";
import { IconButton } from "./IconButton";
import { usePanelFocus } from "./useDialogFocus";
import { useNextViewFocus } from "./useNextViewFocus";

interface SidePanelProps {
  id?: string;
  className?: string;
  /** Stands before the title. */
  icon?: IconName;
  iconFilled?: boolean;
  title: string;
  /** The accessible name, where the title alone says too little. */
  label?: string;
  subtitle?: string | undefined;
  /** Which of its views it shows, where buttons elsewhere lead from one to another. */
  view?: string;
  closeLabel?: string;
  /** Stands in the header, before the close button. */
  headerEnd?: ReactNode;
  /** Leads back to the panel's first view; `toolbar` stands beside it. */
  back?: { readonly label: string; readonly onBack: () => void } | undefined;
  toolbar?: ReactNode;
  /** Stays above what scrolls, from edge to edge: tabs, settings. */
  top?: ReactNode;
  /** What failed, as an alert under the toolbar. */
  error?: string | undefined;
  /** Stays at the bottom: a composer, buttons. */
  footer?: ReactNode;
  onClose: () => void;
  children: ReactNode;
}

/** The panel beside the conversation; its body scrolls. */
export function SidePanel({
  id,
  className,
  icon,
  iconFilled = false,
  title,
  label = title,
  subtitle,
  view,
  closeLabel,
  headerEnd,
  back,
  toolbar,
  top,
  error,
  footer,
  onClose,
  children,
}: SidePanelProps) {
  const t = useTranslate();
  const panel = useRef<HTMLElement>(null);
  usePanelFocus(panel, usePaneCount() < 3);
  useNextViewFocus(panel, view);
  return (
    <aside
      ref={panel}
      className={className ? `side-panel ${className}` : "side-panel"}
      id={id}
      aria-label={label}
      tabIndex={-1}
    >
      <header className="side-panel-header">
        {icon && <Icon name={icon} filled={iconFilled} />}
        <div className="side-panel-heading">
          <h2 className="side-panel-title">{title}</h2>
          {subtitle && (
            <p className="side-panel-subtitle" title={subtitle}>
              {subtitle}
            </p>
          )}
        </div>
        {headerEnd}
        <IconButton icon="close" label={closeLabel ?? t("닫기")} onClick={onClose} />
      </header>
      {(back || toolbar) && (
        <div className="side-panel-toolbar">
          {back && (
            <Button kind="quiet" small icon="back" className="side-panel-back" onClick={back.onBack}>
              {back.label}
            </Button>
          )}
          {toolbar}
        </div>
      )}
      {top}
      {error && (
        <Callout kind="danger" className="side-panel-error">
          {error}
        </Callout>
      )}
      <div className="side-panel-body">{children}</div>
      {footer && <footer className="side-panel-footer">{footer}</footer>}
    </aside>
  );
}
