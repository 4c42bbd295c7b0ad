/**
 * Runs in every web page: it speaks with the app, and shows what the server knows of the page. Controls there say in
 * `data-send` what they send to the app.
 */
export const pageRuntime = /* HTML */ `<script>
  (() => {
    const { appHeaders } = window.ZOLAPP_RUNTIME_DATA;
    const [, pageKey, query = ''] = /^#.([^?]*).?(.*)$/.exec(location.hash);
    const main = document.getElementById('page');
    const isEnglish = appHeaders['X-Quorvia-Lang'] === 'en';

    /** Who waits for an answer of the app. */
    const waiting = new Map();
    let lastId = 0;

    function send(action, params) {
      const uuid = String(++lastId);
      const answer = new Promise((resolve) => waiting.set(uuid, resolve));
      window.ReactNativeWebView.postMessage('json:' + JSON.stringify({ action, params, uuid }));
      return answer;
    }

    window.ZolappBridge = {
      send,
      pushMessage(text) {
        const { action, uuid, response } = JSON.parse(text);
        if (action === 'push:focus') load();
        const answer = waiting.get(uuid);
        waiting.delete(uuid);
        if (answer) answer(response);
      },
    };

    const callWx = (name, option) => send('bridge:executeWxApi', { name, option });

    let shown = '';
    function show(html) {
      // What was typed stays while nothing else has changed.
      if (html !== shown) main.innerHTML = shown = html;
    }

    async function load() {
      if (!shown) main.innerHTML = '<div class="loading" role="progressbar"></div>';
      const giveUp = new AbortController();
      const timer = setTimeout(() => giveUp.abort(), 30000);
      try {
        const address = '/qapi/zolapp/get_web_page?' + new URLSearchParams({ page: pageKey, query });
        const reply = await fetch(address, { headers: appHeaders, signal: giveUp.signal });
        const { object } = await reply.json();
        show(object.html);
        if (object.title) callWx('setNavigationBarTitle', { title: object.title });
      } catch (error) {
        console.error(error);
        // What is there can still be read.
        if (shown) return;
        main.innerHTML = isEnglish
          ? '<p class="empty">No network. Please check your connection.</p><button class="pill" data-reload>Refresh</button>'
          : '<p class="empty">网络异常，请检查您的网络</p><button class="pill" data-reload>刷新</button>';
      } finally {
        clearTimeout(timer);
      }
    }

    document.addEventListener('click', async ({ target }) => {
      if (target.closest('[data-reload]')) return load();
      const control = target.closest('[data-send]');
      if (!control) return;
      const { action, params } = JSON.parse(control.dataset.send);
      const answer = await send(action, params);
      const { done } = control.dataset;
      if (answer && answer.status === 'error') {
        callWx('showToast', { title: answer.message, icon: 'error', duration: 2000 });
      } else if (done) {
        callWx('showToast', { title: done });
      }
    });

    document.addEventListener('input', ({ target }) => {
      const wanted = target.value.trim().toLowerCase();
      for (const row of document.querySelectorAll('.row')) {
        row.hidden = !row.textContent.toLowerCase().includes(wanted);
      }
    });

    load();
  })();
</script>`;
