import { createUuidV4 } from "../../lib/uuid";

type News = "message-pip-opening" | "message-pip-opened" | "message-pip-refused";

/**
 * What the tabs of one person tell each other about their small windows. A browser shows one at a time and closes the
 * one before, which looks as if the person had closed it. So a tab says beforehand that it is about to open one.
 */
export class OtherTabs {
  private readonly channel: BroadcastChannel;
  private isOneOpening = false;

  constructor(
    private readonly name: string,
    onOpened: () => void,
  ) {
    this.channel = new BroadcastChannel(name);
    this.channel.addEventListener("message", ({ data }) => {
      if (data?.type === "message-pip-opening") this.isOneOpening = true;
      if (data?.type === "message-pip-refused") this.isOneOpening = false;
      if (data?.type === "message-pip-opened") onOpened();
    });
  }

  tell(type: News): void {
    if (type === "message-pip-opening") this.isOneOpening = false;
    this.channel.postMessage({ type });
  }

  /** Whether the window that has just gone gave way to another tab's. */
  async haveTakenOver(): Promise<boolean> {
    // However slow the computer is: what the others have said before arrives before this tab's own words.
    const echo = new BroadcastChannel(this.name);
    const id = createUuidV4();
    await new Promise<void>((resolve) => {
      echo.addEventListener("message", ({ data }) => {
        if (data?.id === id) resolve();
      });
      this.channel.postMessage({ type: "message-pip-closed", id });
    });
    echo.close();
    return this.isOneOpening;
  }

  close(): void {
    this.channel.close();
  }
}
