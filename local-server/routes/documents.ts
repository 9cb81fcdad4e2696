import { CollaboraSettings } from "../../src/contracts/file-policy";
import { type Route, route } from "../http/route";

export const documentRoutes: Route[] = [
  route("GET", "/collabora/settings", (call) =>
    call.answer(CollaboraSettings, { mode: "disabled", serverUrl: null, supportedExtensions: [] }),
  ),
];
