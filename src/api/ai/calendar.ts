import { CalendarConnectionList } from "../../contracts/ai/calendar";
import {
  CalendarOperationPreview,
  type CalendarOperationRequest,
  CalendarOperationResult,
} from "../../contracts/ai/calendar-operations";
import { AuthorizationUrl, type CloudProvider } from "../../contracts/ai/connectors";
import { get, post, send, url } from "../request";

export const getAiCalendarConnections = () => get(CalendarConnectionList, "/api/v1/ai/calendar/connections");

/** Answers with the address of the provider's consent page. */
export const authorizeAiCalendar = async (provider: CloudProvider, accessMode: "read" | "write" = "read") =>
  (await post(AuthorizationUrl, url`/api/v1/ai/calendar/${provider}/authorize`, { accessMode }))
    .authorizationUrl;

export const deleteAiCalendarConnection = (provider: CloudProvider) =>
  send("DELETE", url`/api/v1/ai/calendar/${provider}`);

/** Prepares a change of the calendar; it is made once the person has approved what this answers with. */
export const previewAiCalendarOperation = (request: CalendarOperationRequest) =>
  post(CalendarOperationPreview, "/api/v1/ai/calendar/operations/preview", request);

export const confirmAiCalendarOperation = (operationId: string) =>
  post(CalendarOperationResult, url`/api/v1/ai/calendar/operations/${operationId}/confirm`);
