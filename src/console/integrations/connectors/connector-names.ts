/*
 * Ties three vocabularies together: the cloud provider, the switch that allows a kind of service,
 * and the service itself with its display name. Starting from google and driveEnabled, `providers`
 * gives google_drive, for which `connectorNames` gives "Google Drive".
 */
import type { CloudProvider, ConnectorService } from "../../../contracts/ai/connectors";

/**
 * Record demands a name for each ConnectorService, so a service added to the contract does not
 * compile until it is named here.
 */
export const connectorNames: Readonly<Record<ConnectorService, string>> = {
  google_calendar: "Google Calendar",
  microsoft_calendar: "Outlook Calendar",
  google_drive: "Google Drive",
  microsoft_drive: "OneDrive · SharePoint",
  gmail: "Gmail",
  outlook_mail: "Outlook Mail",
};

interface Provider {
  name: string;
  /** What people may connect, by the switch that allows it. */
  services: Readonly<Record<"calendarEnabled" | "driveEnabled" | "mailEnabled", ConnectorService>>;
}

/**
 * Both providers must fill the same three switches, so code can go through them without asking
 * which provider it has.
 */
export const providers: Readonly<Record<CloudProvider, Provider>> = {
  google: {
    name: "Google Workspace",
    services: { calendarEnabled: "google_calendar", driveEnabled: "google_drive", mailEnabled: "gmail" },
  },
  microsoft: {
    name: "Microsoft 365",
    services: {
      calendarEnabled: "microsoft_calendar",
      driveEnabled: "microsoft_drive",
      mailEnabled: "outlook_mail",
    },
  },
};
