/** International domains first, then those of single countries. */
export const wellKnownDomains: ReadonlySet<string> = new Set(
  `
  gmail.com googlemail.com outlook.com hotmail.com live.com msn.com passport.com yahoo.com
  ymail.com rocketmail.com icloud.com me.com mac.com aol.com aim.com love.com games.com gmx.com
  gmx.net gmx.us mail.com email.com usa.com zoho.com zohomail.com proton.me protonmail.com pm.me
  tutanota.com tuta.io fastmail.com fastmail.fm hushmail.com hush.com inbox.com lavabit.com
  safe-mail.net pobox.com wow.com ygm.com bellsouth.net charter.net comcast.net cox.net
  earthlink.net juno.com att.net sbcglobal.net verizon.net optonline.net yahoo.com.tr
  hotmail.com.tr outlook.com.tr mynet.com ttmail.com turk.net superonline.com ttnet.net.tr
  windowslive.com btinternet.com virginmedia.com blueyonder.co.uk freeserve.co.uk live.co.uk
  ntlworld.com o2.co.uk orange.net sky.com talktalk.co.uk tiscali.co.uk virgin.net wanadoo.co.uk
  bt.com hotmail.co.uk yahoo.co.uk hotmail.fr live.fr laposte.net yahoo.fr wanadoo.fr orange.fr
  gmx.fr sfr.fr neuf.fr free.fr bbox.fr gmx.de hotmail.de live.de online.de t-online.de web.de
  yahoo.de freenet.de arcor.de posteo.de outlook.de libero.it virgilio.it hotmail.it aol.it
  tiscali.it alice.it live.it yahoo.it email.it tin.it poste.it teletu.it mail.ru rambler.ru
  yandex.ru ya.ru list.ru bk.ru inbox.ru yandex.com hotmail.be live.be skynet.be voo.be
  tvcablenet.be telenet.be sina.com sina.cn qq.com 163.com 126.com yeah.net sohu.com foxmail.com
  aliyun.com yahoo.com.cn naver.com hanmail.net daum.net nate.com yahoo.co.kr yahoo.co.jp
  docomo.ne.jp ezweb.ne.jp softbank.ne.jp hotmail.com.ar live.com.ar yahoo.com.ar
  fibertel.com.ar speedy.com.ar arnet.com.ar yahoo.com.mx live.com.mx hotmail.es hotmail.com.mx
  prodigy.net.mx yahoo.com.br hotmail.com.br outlook.com.br uol.com.br bol.com.br terra.com.br
  ig.com.br globomail.com oi.com.br yahoo.es terra.es yahoo.ca sympatico.ca rogers.com
  bigpond.com optusnet.com.au ziggo.nl kpnmail.nl
  `
    .trim()
    .split(/\s+/),
);
