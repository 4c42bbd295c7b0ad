import { textFont } from '#/kit/styles';

/** Each stands once in the template. */
export const placeholders = {
  pageClass: 'PAGE-CLASS',
  pageBundle: '/* PAGE-BUNDLE */',
  bridgeRuntime: '/* BRIDGE-RUNTIME */',
  debugScript: '/* DEBUG-SCRIPT */',
};

/** What all web pages begin with; the scripts come behind it. */
export const BASE_TEMPLATE = /* HTML */ `<!doctype html>
  <html class="PAGE-CLASS">
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <style>
      * {
        box-sizing: border-box;
      }
      body {
        margin: 0;
        padding: 12px 12px 32px;
        background: #f8f8f8;
        color: #181818;
        font: 15px/1.6 ${textFont.fontFamily ?? 'sans-serif'};
        overflow-wrap: anywhere;
      }
      h1 {
        margin: 8px 4px 12px;
        font-size: 20px;
        line-height: 1.4;
      }
      h2 {
        margin: 24px 4px 4px;
        font-size: 16px;
      }
      p {
        margin: 0 4px 10px;
        color: #666;
      }
      .card {
        margin-bottom: 12px;
        border-radius: 12px;
        background: #fff;
        overflow: hidden;
      }
      .row {
        display: flex;
        width: 100%;
        min-height: 52px;
        padding: 12px 16px;
        border: 0;
        border-bottom: 1px solid #eee;
        align-items: center;
        gap: 12px;
        background: none;
        color: inherit;
        font: inherit;
        text-align: left;
      }
      .row[hidden] {
        display: none;
      }
      .row:last-child {
        border-bottom: 0;
      }
      .row > span:first-of-type {
        flex: 1;
      }
      .row img {
        flex: none;
        width: 64px;
        height: 64px;
        border-radius: 8px;
        object-fit: contain;
      }
      .value {
        max-width: 60%;
        color: #666;
        text-align: right;
      }
      button.row::after {
        content: '';
        width: 8px;
        height: 8px;
        border: solid #999;
        border-width: 1.5px 1.5px 0 0;
        transform: rotate(45deg);
      }
      small {
        display: block;
        color: #999;
        font-size: 12px;
      }
      .pill {
        display: block;
        width: 100%;
        margin: 20px 0;
        padding: 11px;
        border: 0;
        border-radius: 99px;
        background: #ffd355;
        color: #181818;
        font: inherit;
        font-weight: 600;
      }
      button {
        cursor: pointer;
      }
      button:active {
        opacity: 0.7;
      }
      input {
        width: 100%;
        margin-bottom: 12px;
        padding: 11px 16px;
        border: 0;
        border-radius: 99px;
        background: #fff;
        font: inherit;
      }
      .empty {
        padding: 80px 0 0;
        text-align: center;
      }
      .loading {
        position: fixed;
        inset: 0;
        width: 20px;
        height: 20px;
        margin: auto;
        border: 2px solid #ddd;
        border-top-color: #999;
        border-radius: 50%;
        animation:
          turn 1s linear infinite,
          /* Most pages are there before. */ wait 0.4s;
      }
      @keyframes turn {
        to {
          transform: rotate(1turn);
        }
      }
      @keyframes wait {
        from,
        to {
          opacity: 0;
        }
      }
    </style>
    <body>
      <main id="page"></main>
      <script>
        /* PAGE-BUNDLE */
        /* BRIDGE-RUNTIME */
        /* DEBUG-SCRIPT */
      </script>
    </body>
  </html>`;
