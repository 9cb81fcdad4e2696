import { apiRequest, HttpError } from "../../../api/request";
import { Message, type SendMessageRequest } from "../../../contracts/messages";
import type { User } from "../../../contracts/people";
import type { OpenConversation } from "../../../core/navigation/view";
import type { KnownText } from "../../../language/texts";
import {
  type ExpectedSession,
  getNativeErrorCode,
  getNativePlugin,
  type MobileAuth,
} from "../../../lib/native-plugins";
import {
  authModuleMissingMessage,
  OutdatedAppError,
  outboxStorageFailedMessage,
  verifyNativeSession,
} from "../../../lib/native-session";
import { getAccountKey, isSameUser } from "../../../lib/people";
import {
  addFailed,
  conversationIdPattern,
  isCreated,
  type OutboxFailedEntry,
  type OutboxSendResult,
  parseOutboxAcknowledgeResult,
  parseOutboxFlushResult,
  parseOutboxSendResult,
} from "./answers";

export interface OutboxState {
  /** How many messages wait in the app; null while that has to be learned again. */
  pendingCount: number | null;
  failed: readonly OutboxFailedEntry[];
}

interface Caller {
  serverId: string;
  expectedSession: ExpectedSession;
}

type Outcome = Pick<OutboxSendResult, "delivery" | "queueId" | "status" | "body" | "pendingCount">;

const answerTimeoutMs = 15_000;

/** The server may take the message at another time. */
const mayPassLater = (status: number) => [408, 425, 429].includes(status) || status >= 500;

const refusal: KnownText = "메시지를 보내지 못했습니다.";
const describeRefusal = (status: number) => `${refusal} (${status})`;

/**
 * Sends a person's messages at once when that is possible, and otherwise has the Android app keep them until it is.
 * Nothing overtakes a message that waits there.
 */
export class NativeWebOutbox {
  #state: OutboxState = { pendingCount: null, failed: [] };
  #last: Promise<unknown> = Promise.resolve();

  constructor(
    private readonly user: User,
    readonly signal: AbortSignal,
    /** Told of every change, and of the messages that the app has delivered since. */
    private readonly onChange: (state: OutboxState, deliveredIds: readonly string[]) => void,
  ) {}

  /** Gives the server's message, or nothing when the app keeps this one and sends it later. */
  send(conversation: OpenConversation, request: SendMessageRequest): Promise<Message | undefined> {
    return this.#inTurn(() => this.#send(conversation, request));
  }

  /** Has the app send what waits there, and learns what has become of it. */
  flush(): Promise<void> {
    return this.#inTurn(() => this.#flush());
  }

  /** Takes a refused message out of the app. */
  acknowledge(queueId: string): Promise<void> {
    return this.#inTurn(async () => {
      await this.#acknowledge(queueId).catch((error) => {
        this.#change({ pendingCount: null });
        throw error;
      });
      await this.#flush();
    });
  }

  #inTurn<Result>(task: () => Promise<Result>): Promise<Result> {
    const run = () => {
      this.signal.throwIfAborted();
      return task();
    };
    const turn = this.#last.then(run, run);
    this.#last = turn;
    return turn;
  }

  #change(change: Partial<OutboxState>, deliveredIds: readonly string[] = []): void {
    this.#state = { ...this.#state, ...change };
    if (!this.signal.aborted) this.onChange(this.#state, deliveredIds);
  }

  async #send(conversation: OpenConversation, request: SendMessageRequest): Promise<Message | undefined> {
    if (!conversationIdPattern.test(conversation.id))
      throw new Error("오프라인으로 보관할 수 없는 메시지입니다." satisfies KnownText);
    const hasFiles = request.attachmentIds.length > 0;
    if (this.#state.pendingCount === null || hasFiles) await this.#flush();
    const mayGoAtOnce = navigator.onLine && this.#state.pendingCount === 0;
    if (hasFiles && !mayGoAtOnce) {
      throw new Error(
        "대기 메시지가 전송되고 연결이 복구된 뒤 첨부 메시지를 다시 보내 주세요." satisfies KnownText,
      );
    }

    const folder = conversation.kind === "direct" ? "direct-messages" : "channels";
    const path = `/api/v1/${folder}/${conversation.id}/messages`;
    const answered = mayGoAtOnce ? await this.#post(path, request) : undefined;
    const { delivery, queueId, status, body, pendingCount } = answered ?? (await this.#queue(path, request));
    if (queueId !== request.clientMessageId) throw new Error(foreignAnswer);

    if (delivery === "rejected") {
      const entry = { queueId, status, requestPath: path, requestBody: request };
      // Whoever wrote the message still has it, unless the app had taken it over.
      const failed = answered ? this.#state.failed : addFailed(this.#state.failed, entry);
      this.#change({ pendingCount, failed });
      throw new HttpError(status, "MESSAGE_REJECTED", describeRefusal(status));
    }
    if (delivery === "queued") {
      this.#change({ pendingCount });
      return undefined;
    }
    const message = Message.safeParse(body).data;
    const { replyToMessageId } = request;
    const isInPlace =
      message?.channelId === conversation.id &&
      (replyToMessageId === undefined ||
        [message.parentMessageId, message.rootMessageId].includes(replyToMessageId));
    if (!isInPlace || !this.#isOwn(message, queueId)) throw new Error(foreignAnswer);
    this.#state = { ...this.#state, pendingCount };
    // An earlier try of this message was refused: it has gone out after all.
    if (this.#state.failed.some((entry) => entry.queueId === queueId)) {
      await this.#acknowledge(queueId).catch(() => this.#change({ pendingCount: null }));
    }
    this.#change({});
    return message;
  }

  /** Posts over the page's own session. Gives nothing where the message, or the answer to it, did not get through. */
  async #post(path: string, request: SendMessageRequest): Promise<Outcome | undefined> {
    // It fails where the app is signed in as somebody else.
    await this.#ask(() => {});
    const signal = AbortSignal.any([this.signal, AbortSignal.timeout(answerTimeoutMs)]);
    const answer = await apiRequest(path, { method: "POST", body: JSON.stringify(request), signal })
      .then(async (response) => ({ status: response.status, body: await response.json() }))
      .catch((error: unknown) => {
        this.signal.throwIfAborted();
        return error instanceof HttpError ? { status: error.status, body: null } : undefined;
      });
    if (answer === undefined || mayPassLater(answer.status)) return undefined;
    const isRejected = answer.status >= 400;
    if (!isRejected && !isCreated(answer.status)) throw new Error(describeRefusal(answer.status));
    const queueId = request.clientMessageId;
    return { ...answer, delivery: isRejected ? "rejected" : "sent", queueId, pendingCount: 0 };
  }

  async #queue(path: string, request: SendMessageRequest): Promise<Outcome> {
    if (request.attachmentIds.length > 0) {
      throw new Error(
        "첨부 메시지는 오프라인으로 보관할 수 없습니다. 연결 후 다시 보내 주세요." satisfies KnownText,
      );
    }
    this.#change({ pendingCount: null });
    return parseOutboxSendResult(
      await this.#ask((app, caller) => app.sendOrQueueMessage({ ...caller, path, body: request })),
    );
  }

  async #acknowledge(queueId: string): Promise<void> {
    parseOutboxAcknowledgeResult(
      await this.#ask((app, caller) => app.acknowledgeFailedMessage({ ...caller, queueId })),
    );
    this.#change({ failed: this.#state.failed.filter((entry) => entry.queueId !== queueId) });
  }

  async #flush(): Promise<void> {
    try {
      const answer = parseOutboxFlushResult(
        await this.#ask((app, caller) => app.flushQueuedMessages(caller)),
      );
      const { delivered, failed, pendingCount } = answer;
      const isForeign = delivered.some(({ queueId, body }) => {
        // The next look at the conversation brings a message that cannot be read here.
        const message = Message.safeParse(body).data;
        return message !== undefined && !this.#isOwn(message, queueId);
      });
      if (isForeign) throw new Error(foreignAnswer);
      this.#change(
        { pendingCount, failed },
        delivered.map(({ queueId }) => queueId),
      );
    } catch (error) {
      this.#change({ pendingCount: null });
      throw error;
    }
  }

  /** Whether the server has made this message of the person's own. */
  #isOwn(message: Message, clientMessageId: string): boolean {
    return (
      message.clientMessageId === clientMessageId &&
      message.organizationId === this.user.organizationId &&
      isSameUser(message.author, this.user)
    );
  }

  /** Asks the app on behalf of the person, once it is sure that it is signed in as the same one. */
  async #ask<Answer>(ask: (app: MobileAuth, caller: Caller) => Promise<Answer> | Answer): Promise<Answer> {
    try {
      const serverId = await verifyNativeSession(this.user);
      const { id: userId, organizationId } = this.user;
      const expectedSession = { userId, accountId: getAccountKey(this.user), organizationId };
      return await ask(getNativePlugin("MobileAuth"), { serverId, expectedSession });
    } catch (error) {
      throw explain(error);
    }
  }
}

/** Puts in words what the app itself says to developers alone. */
function explain(error: unknown): unknown {
  switch (getNativeErrorCode(error)) {
    case "":
      return error;
    case "UNIMPLEMENTED":
      return new OutdatedAppError(authModuleMissingMessage, error);
    case "MOBILE_OUTBOX_STORAGE_FAILED":
      return new OutdatedAppError(outboxStorageFailedMessage, error);
    default:
      return new Error("전송함을 확인하지 못했습니다. 연결 후 다시 시도해 주세요." satisfies KnownText, {
        cause: error,
      });
  }
}

const foreignAnswer = "서버의 메시지 생성 응답 범위가 올바르지 않습니다.";
