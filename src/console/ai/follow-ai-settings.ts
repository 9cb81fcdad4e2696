import { getLocalAiSettings } from "../../api/ai/settings";
import type { Core } from "../../core/core";

/** Opens and closes the assistant in the workspace beside, as an administrator has just decided. */
export async function followAiSettings(core: Core): Promise<void> {
  try {
    const aiSettings = await getLocalAiSettings();
    core.patch("team", { aiSettings });
  } catch {
    // It was saved all the same, and the next start of the workspace goes by it.
  }
}
