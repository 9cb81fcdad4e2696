/*
 * Turns a source of an AI answer into one line of text, choosing by its kind which parts to show:
 * a title, a file name, a connector's name, or a counted label for a message.
 */
import type { AssistantSource } from "../../contracts/ai/assistant";
import type { ExternalConnectorKind } from "../../contracts/ai/connectors";
import type { Translate } from "../../language/translate";

export const connectorLabels: Readonly<Record<ExternalConnectorKind, string>> = {
  google_drive: "Google Drive",
  microsoft_drive: "OneDrive · SharePoint",
  gmail: "Gmail",
  outlook_mail: "Outlook Mail",
};

/**
 * Empty parts go before joining, so "plan.txt" with an empty location label gives "plan.txt" and
 * no trailing dot.
 */
const join = (...parts: string[]) => parts.filter(Boolean).join(" · ");

/** What the button of a source says; messages are counted from 1. */
export function describeSource(source: AssistantSource, index: number, t: Translate): string {
  switch (source.kind) {
    case "personal":
    case "meeting":
      return source.title;
    case "document":
      return join(source.fileName, source.locationLabel);
    case "external_document":
      return join(connectorLabels[source.connector], source.title, source.locationLabel);
    case "message":
      return `${t("원문")} ${index + 1}`;
  }
}
