// The outbox of the Android app's stand-in, whose script comes after this one: what cannot be sent now waits in the
// browser's storage. `getKept` and `keep` read and change what the app keeps there, `ask` asks the server.
window.openAndroidOutbox = ({ getKept, keep, ask, checkSession }) => {
  const reportedAtMost = 20;
  /** Those that were written in one team of a server: in another one nobody may send them. */
  const of = ({ serverId, teamId }, messages) =>
    messages.filter((message) => message.serverId === serverId && message.teamId === teamId);
  const withoutScope = ({ serverId: _, teamId: __, ...message }) => message;
  const mayWorkLater = (status) => [0, 408, 425, 429].includes(status) || status >= 500;

  /** Sends what waits, in order, until the server cannot be reached. */
  async function send(scope) {
    for (const message of of(scope, getKept().queued)) {
      const { path, body } = message;
      const answer = await ask(path, "POST", body).catch(() => ({ status: 0, body: null }));
      if (mayWorkLater(answer.status)) return;
      const { queued, delivered, refused } = getKept();
      const outcome = { ...scope, queueId: body.clientMessageId, ...answer };
      const refusal = { ...outcome, requestPath: path, requestBody: body };
      keep({
        queued: queued.filter((one) => one.body.clientMessageId !== body.clientMessageId),
        ...(answer.status < 400
          ? { delivered: [...delivered, outcome] }
          : { refused: [refusal, ...refused].slice(0, reportedAtMost) }),
      });
    }
  }

  async function sendOrQueueMessage({ serverId, path, body, expectedSession }) {
    await checkSession(serverId, expectedSession);
    const scope = { serverId, teamId: expectedSession.organizationId };
    keep({ queued: [...getKept().queued, { ...scope, path, body }] });
    await send(scope);
    const queueId = body.clientMessageId;
    const isThis = (one) => one.queueId === queueId;
    const { queued, delivered, refused } = getKept();
    const pendingCount = of(scope, queued).length;
    const result = { queueId, failureCode: null, pendingCount, nextRetryAt: null };
    const sent = delivered.find(isThis);
    if (sent) {
      keep({ delivered: delivered.filter((one) => !isThis(one)) });
      return { ...result, delivery: "sent", status: sent.status, body: sent.body };
    }
    const refusal = refused.find(isThis);
    if (refusal) {
      const { status, body: reason } = refusal;
      return { ...result, delivery: "rejected", status, body: reason, failureCode: `HTTP_${status}` };
    }
    return { ...result, delivery: "queued", status: 0, body: null, nextRetryAt: Date.now() + 5000 };
  }

  async function flushQueuedMessages({ serverId, expectedSession }) {
    await checkSession(serverId, expectedSession);
    const scope = { serverId, teamId: expectedSession.organizationId };
    await send(scope);
    const { queued, delivered, refused } = getKept();
    const reported = of(scope, delivered).slice(0, reportedAtMost);
    keep({ delivered: delivered.filter((one) => !reported.includes(one)) });
    const pendingCount = of(scope, queued).length;
    return {
      delivered: reported.map(withoutScope),
      failed: of(scope, refused).map(withoutScope),
      pendingCount,
      nextRetryAt: pendingCount > 0 ? Date.now() + 5000 : null,
      transientCode: pendingCount > 0 ? "MOBILE_API_NETWORK_FAILED" : null,
    };
  }

  async function acknowledgeFailedMessage({ serverId, queueId, expectedSession }) {
    await checkSession(serverId, expectedSession);
    const scope = { serverId, teamId: expectedSession.organizationId };
    const { refused } = getKept();
    const left = refused.filter((one) => one.serverId !== serverId || one.queueId !== queueId);
    keep({ refused: left });
    return { acknowledged: left.length < refused.length, failedCount: of(scope, left).length };
  }

  /** Whoever signs out, or leaves a team in the web client, was told that nothing stays. */
  function forget(serverId) {
    const others = (messages) => messages.filter((message) => message.serverId !== serverId);
    const { queued, delivered, refused } = getKept();
    keep({ queued: others(queued), delivered: others(delivered), refused: others(refused) });
  }

  return { forget, plugin: { sendOrQueueMessage, flushQueuedMessages, acknowledgeFailedMessage } };
};
