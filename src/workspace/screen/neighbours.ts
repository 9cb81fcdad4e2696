import type { ComponentType } from "react";
import type { Language } from "../../language/translate";
import type { MailResults } from "../../panels/search/mail-results";
import { DesktopDownloadsDialogLoader } from "../../shells/desktop/DesktopDownloadsDialogLoader";

type Closable = ComponentType<{ language: Language; onClose: () => void }>;

/**
 * The screens that other houses bring, each mounted at its place once it is there. An absent one has no way in:
 * whatever would open it stays hidden.
 */
export const neighbours: {
  readonly AssistantPanel?: Closable;
  readonly DesktopDownloadsDialog?: Closable;
  readonly SystemConsole?: Closable;
  readonly MailWorkspace?: Closable;
  readonly MailResults?: MailResults;
  /** The pages of the user guide, outside of this client. */
  readonly hasUserGuide?: boolean;
} = { DesktopDownloadsDialog: DesktopDownloadsDialogLoader };
